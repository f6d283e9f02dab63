#pragma once

#include <cstdint>
#include <vector>

#include "core/features/FeaturesInitOptions.h"
#include "events/Event.h"
#include "scene/Template.h"
#include "ui/fragments/FragmentsSystem.h"
#include "ui/screens/panels/CorePanel.h"

namespace Quenvale::GameCore::Features::Screens {

// The layers of the core canvas, one for each part of the game.
enum class ScreenType : std::int32_t { Core = 0, Clans = 1, Game = 2 };

namespace Controllers {

// The panels of one layer. The one that was opened last lies on top and is the current one.
class PanelsController {
 public:
  virtual ~PanelsController() = default;

  // Has to be called before panels can open. `newFragmentsPanel` is the panel that holds pages.
  void Inject(PanelRootData newRootData, const Fragments::FragmentCatalog& newCatalog,
              Engine::Template newFragmentsPanel);

  // Opens the layer's first page, if the layer has one.
  virtual void Open() {}

  // OpenPanel and OpenFragment return false if the template is empty or wrong. Mark::Showed makes IsShowed()
  // true until all panels have closed, so that some pages don't open over them.
  enum class Mark { None, Showed };
  bool OpenPanel(const Engine::Template& panel, Mark mark, const Panels::SharedPanelOptions& options = {});
  bool OpenFragment(const Fragments::FragmentToOpen& fragment, Mark mark,
                    const Fragments::SharedOptions& options = {});

  Panels::CorePanel* CurrentPanel() const { return panels.empty() ? nullptr : panels.back().Find(); }
  const std::vector<Engine::Ref<Panels::CorePanel>>& OpenedPanels() const { return panels; }
  void CloseCurrentPanel();
  void DestroyCurrentPanel();  // without an animation
  bool CloseCurrentFragment();
  void PanelClosed(Panels::CorePanel& panel);

  bool IsShowed() const { return isShowed; }
  Engine::Event<bool> OnShowStateChanged;

  // Show or hide the whole layer, with everything on it.
  void ShowRoot(bool instant);
  void HideRoot();

 private:
  Panels::CorePanel& GetFragmentsPanel();
  void SetShowed(bool showed);
  Panels::CorePanel& CreatePanel(const Engine::Template& panel, const Panels::SharedPanelOptions& options);

  PanelRootData rootData;
  const Fragments::FragmentCatalog* catalog = nullptr;
  Engine::Template fragmentsPanel;
  std::vector<Engine::Ref<Panels::CorePanel>> panels;
  bool isShowed = false;
};

}  // namespace Controllers
}  // namespace Quenvale::GameCore::Features::Screens
