#include "ui/notifications/NotificationController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/notifications/NotificationAnimator.h"
#include "ui/notifications/NotificationStyler.h"

namespace Quenvale::GameCore::Features::Notifications {
namespace {

const Engine::ComponentType<NotificationController> notificationControllerType;

}  // namespace

void NotificationController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, text, background);
}

void NotificationController::OnCreated() {
  Animator().onHide.Add(*this, [this] { onFree.Raise(); });
}

NotificationAnimator& NotificationController::Animator() const {
  return Object().Get<NotificationAnimator>();
}

bool NotificationController::IsBusy() const {
  return Animator().Animating();
}

bool NotificationController::IsLeaving() const {
  return Animator().IsLeaving();
}

void NotificationController::ShowNotification(NotificationType type, const std::string& message) {
  if (IsBusy()) return;
  background->SetActive(true);
  Object().Get<NotificationStyler>().SetType(type);
  text->SetText(message);
  Animator().Animate();
}

void NotificationController::ForceFinishNotification() {
  if (IsBusy()) Animator().FinishAnimateForced();
}

}  // namespace Quenvale::GameCore::Features::Notifications
