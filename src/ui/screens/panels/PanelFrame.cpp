#include "ui/screens/panels/PanelFrame.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Screens::Panels {
namespace {

const Engine::ComponentType<PanelFrame> panelFrameType;

}  // namespace

void PanelFrame::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, backgroundGroup, contentGroup, contentRoot, closeButton, contentEase, transitionStep);
}

void PanelFrame::SlideIn(Block<> onShown) {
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
      .WhenDone(std::move(onShown));
}

void PanelFrame::SlideOut(Block<> onGone) {
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .InRealTime()
      .Fade(*backgroundGroup, 0, transitionStep)
      .Together()
      .Fade(*contentGroup, 0, transitionStep)
      .Together()
      .MoveAnchored(*contentRoot, PlaceBelow(), transitionStep)
      .WhenDone(std::move(onGone));
}

Engine::Vector2 PanelFrame::PlaceBelow() const {
  const auto& content = contentRoot->Rect();
  return {content.AnchoredPosition().x, -2 * content.Size().y};
}

}  // namespace Quenvale::GameCore::Features::Screens::Panels
