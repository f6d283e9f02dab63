#pragma once

#include <vector>

#include "canvas/CanvasGroup.h"
#include "canvas/LayoutElement.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {

// A panel that slides up from the lower edge of a screen. Overrides of non-empty functions have to call the
// base class.
class BottomPanelController : public Engine::Component {
 public:
  bool PanelIsOpen() const { return panelIsOpen; }
  // `onClose` is called when the panel starts to close.
  virtual void OpenPanel(GameCore::Block<> onClose);
  virtual void ClosePanel();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

  virtual void PostOpenPanelRoutine() {}  // it has come up
  virtual void PostClosePanelRoutine() {}

 private:
  void StartBelow();
  void Slide();
  Engine::Vector2 PositionUnderScreen() const;

  Engine::Ref<Engine::SceneObject> panelRoot;  // active as long as something of the panel can be seen
  Engine::OptionalRef<Engine::CanvasGroup> backgroundGroup;
  Engine::Ref<Engine::CanvasGroup> contentGroup;
  Engine::Ref<Engine::SceneObject> panelContent;  // the part that slides
  // `sizeElement` can make room for the panel.
  bool animateSize = false;
  Engine::OptionalRef<Engine::LayoutElement> sizeElement;
  float closedHeight = 0;
  float openedHeight = 0;
  float transitionTime = 0.2f;
  std::vector<Engine::Ref<Engine::Button>> closeButtons;
  GameCore::Block<> onClose;
  bool panelIsOpen = false;
};

}  // namespace Quenvale::Clans
