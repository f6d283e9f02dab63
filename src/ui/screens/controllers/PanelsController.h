#pragma once

#include <cstdint>
#include <vector>

#include "core/features/FeaturesInitOptions.h"
#include "events/Event.h"
#include "scene/Template.h"
#include "ui/fragments/FragmentsSystem.h"
#include "ui/screens/panels/CorePanel.h"

namespace Quenvale::GameCore::Features::Screens {

// Each has a layer of its own on the core canvas.
enum class ScreenType : std::int32_t { Core = 0, Clans = 1, Game = 2 };

namespace Controllers {

// The panels of one layer. The one that was opened last lies on top and is the current one.
class PanelsController {
 public:
  virtual ~PanelsController() = default;

  // From then on panels can open. The template is that of the panel for pages.
  void Inject(PanelRootData newRootData, const Fragments::FragmentCatalog& newCatalog,
              Engine::Template newFragmentsPanel);

  // Opens the layer's first page, if the layer is opened as a whole.
  virtual void Open() {}

  // Both open nothing, and say so, if the template is empty or wrong. Whoever marks the layer as showed
  // keeps those away that would not lie over others; it is free again once all panels have closed.
  enum class Mark { None, Showed };
  bool OpenPanel(const Engine::Template& panel, Mark mark, const Panels::SharedPanelOptions& options = {});
  // In the layer's panel for pages.
  bool OpenFragment(const Fragments::FragmentToOpen& fragment, Mark mark,
                    const Fragments::SharedOptions& options = {});

  Panels::CorePanel* CurrentPanel() const { return panels.empty() ? nullptr : panels.back().Find(); }
  const std::vector<Engine::Ref<Panels::CorePanel>>& OpenedPanels() const { return panels; }
  void CloseCurrentPanel();
  void DestroyCurrentPanel();  // at once
  bool CloseCurrentFragment();
  void PanelClosed(Panels::CorePanel& panel);

  bool IsShowed() const { return isShowed; }
  Engine::Event<bool> OnShowStateChanged;

  // The whole layer, whatever lies on it.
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
