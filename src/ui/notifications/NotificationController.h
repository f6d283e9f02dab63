#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "ui/notifications/Notification.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Notifications {

class NotificationAnimator;
class NotificationStyler;

// The view of the toasts. Its animator and its styler stand on the same object.
class NotificationController final : public Engine::Component {
 public:
  Engine::Event<> onFree;  // a toast has left

  bool IsBusy() const;
  bool IsLeaving() const;  // see NotificationAnimator
  void ShowNotification(NotificationType type, const std::string& message);  // does nothing while busy
  void ForceFinishNotification();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  NotificationAnimator& Animator() const;

  Engine::Ref<Engine::Text> text;
  Engine::Ref<Engine::SceneObject> background;  // switched on with the first toast
};

}  // namespace Quenvale::GameCore::Features::Notifications
