#pragma once

#include <vector>

#include "canvas/CanvasGroup.h"
#include "core/results/Callbacks.h"
#include "motion/Ease.h"
#include "scene/Component.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Screens::Panels {

// Lets a panel come and go: the game behind it grows dark, and its content slides up from below. It is part
// of core/PanelFrame, on which the panels' templates are built.
class PanelFrame final : public Engine::Component {
 public:
  void SlideIn(Block<> onShown);
  void SlideOut(Block<> onGone);

  const Engine::Ref<Engine::Button>& CloseButton() const { return closeButton; }  // may be null
  float TransitionStep() const { return transitionStep; }  // seconds for sliding in or out

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Vector2 PlaceBelow() const;  // where the content can't be seen

  Engine::Ref<Engine::CanvasGroup> backgroundGroup;
  Engine::Ref<Engine::CanvasGroup> contentGroup;
  Engine::Ref<Engine::SceneObject> contentRoot;
  Engine::OptionalRef<Engine::Button> closeButton;
  Engine::Pace contentEase;
  float transitionStep = 0.2f;
};

}  // namespace Quenvale::GameCore::Features::Screens::Panels
