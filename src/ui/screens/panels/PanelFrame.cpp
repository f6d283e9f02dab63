#include "ui/screens/panels/PanelFrame.h"

#include "core/results/DelegateUtils.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/fragments/GroupFading.h"

namespace Quenvale::GameCore::Features::Screens::Panels {
namespace {

const Engine::ComponentType<PanelFrame> panelFrameType;

}  // namespace

void PanelFrame::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, backgroundGroup, contentGroup, contentRoot, closeButton, contentEase, transitionStep);
}

// The content takes no presses at first: the second of two quick presses is still meant for the button that
// has opened the panel.
void PanelFrame::SlideIn(Block<> onShown) {
  contentGroup->SetCatchesInput(false);
  backgroundGroup->SetAlpha(0);
  contentGroup->SetAlpha(0);
  contentRoot->Rect().SetAnchoredPosition(PlaceBelow());
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .InRealTime()
      .Fade(*backgroundGroup, 1, transitionStep)
      .Together()
      .Fade(*contentGroup, 1, transitionStep)
      .Together()
      .MoveAnchored(*contentRoot, {0, 0}, transitionStep)
      .With(contentEase)
      .Call([onShown = std::move(onShown)] { DelegateUtils::SafeInvoke(onShown); })
      .Pause(GroupFading::kSettleTime)
      .WhenDone([this] { contentGroup->SetCatchesInput(true); });
}

// The dark background catches presses until the panel is gone: the second of two quick presses on the close
// button isn't meant for what lies below.
void PanelFrame::SlideOut(Block<> onGone) {
  contentGroup->SetCatchesInput(false);
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .InRealTime()
      .Fade(*backgroundGroup, 0, transitionStep)
      .Together()
      .Fade(*contentGroup, 0, transitionStep)
      .Together()
      .MoveAnchored(*contentRoot, PlaceBelow(), transitionStep)
      .Pause(GroupFading::kSettleTime)
      .WhenDone(std::move(onGone));
}

Engine::Vector2 PanelFrame::PlaceBelow() const {
  const auto& content = contentRoot->Rect();
  return {content.AnchoredPosition().x, -2 * content.Size().y};
}

}  // namespace Quenvale::GameCore::Features::Screens::Panels
