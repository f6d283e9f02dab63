#include "ui/notifications/NotificationAnimator.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Notifications {
namespace {

const Engine::ComponentType<NotificationAnimator> notificationAnimatorType;

constexpr float kSlideTime = 0.2f;
constexpr float kShownTime = 2;      // including the slide in
constexpr float kPause = 0.4f;       // including the slide out
constexpr float kShortPause = 0.2f;  // if the next toast replaces this one
constexpr float kMargin = 14;        // between the hidden toast and the edge

}  // namespace

void NotificationAnimator::OnCreated() {
  SetVisible(false);
}

void NotificationAnimator::SetVisible(bool visible) {
  auto& group = Object().Get<Engine::CanvasGroup>();
  group.SetAlpha(visible ? 1 : 0);
  group.SetCatchesInput(visible);
}

void NotificationAnimator::Animate() {
  if (animating) return;
  animating = true;
  isLeaving = false;
  SetVisible(true);
  Engine::Animate(*this).InRealTime().MoveAnchored(Object(), {0, 0}, kSlideTime);
  Engine::AfterRealTime(*this, kShownTime, [this] { AnimateHide(false); });
}

void NotificationAnimator::AnimateHide(bool instant) {
  isLeaving = true;
  auto& rect = Object().Rect();
  const Engine::Vector2 above{rect.AnchoredPosition().x, rect.Size().y + kMargin};
  Engine::Animate(*this).InRealTime().MoveAnchored(Object(), above, kSlideTime).WhenDone([this] {
    SetVisible(false);
  });
  Engine::AfterRealTime(*this, instant ? kShortPause : kPause, [this] {
    animating = false;
    onHide.Raise();
  });
}

void NotificationAnimator::FinishAnimateForced() {
  Engine::StopMotions(*this);
  AnimateHide(true);
}

}  // namespace Quenvale::GameCore::Features::Notifications
