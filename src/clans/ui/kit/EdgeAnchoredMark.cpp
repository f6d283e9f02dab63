#include "clans/ui/kit/EdgeAnchoredMark.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<EdgeAnchoredMark> edgeAnchoredMarkType;

constexpr float kMarkSlideTime = 0.2f;

}  // namespace

void EdgeAnchoredMark::Show(bool force) {
  if ((showed && !force) || IsDestroyed()) return;
  showed = true;
  Object().SetActive(true);
  Slide({0, 0}, force, 1);
}

void EdgeAnchoredMark::Hide(bool force) {
  if ((!showed && !force) || IsDestroyed()) return;
  showed = false;
  const auto& rect = Object().Rect();
  const float height = rect.Size().y;
  Slide({rect.AnchoredPosition().x, anchoredToTop ? height : -height}, force, 0);
}

void EdgeAnchoredMark::Slide(Engine::Vector2 place, bool atOnce, float endOfForce) {
  Engine::StopMotions(*this);
  if (atOnce) {
    Object().Rect().SetAnchoredPosition(place);
    Object().SetActive(showed);
    return OnAnimationUpdate.Raise(endOfForce);
  }
  Engine::Animate(*this)
      .InRealTime()
      .MoveAnchored(Object(), place, kMarkSlideTime)
      .Together()
      .Number(0, 1, kMarkSlideTime, [this](float share) { OnAnimationUpdate.Raise(share); })
      .With(Engine::Ease::Linear)
      .WhenDone([this] { Object().SetActive(showed); });
}

void EdgeMarks::PointTo(const Engine::SceneObject* row, const Engine::ScrollView& scroll,
                        bool isFurtherDown) const {
  const Engine::Rectangle view = scroll.Viewport().WorldRect();
  const auto show = [](const auto& mark, bool isShown) {
    if (mark) isShown ? mark->Show() : mark->Hide();
  };
  show(top, row && row->Rect().WorldRect().min.y >= view.max.y);
  show(bottom, row ? row->Rect().WorldRect().max.y <= view.min.y : isFurtherDown);
}

void EdgeMarks::HideAtOnce() const {
  if (top) top->Hide(true);
  if (bottom) bottom->Hide(true);
}

}  // namespace Quenvale::Clans
