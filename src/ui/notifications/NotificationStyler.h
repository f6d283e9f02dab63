#pragma once

#include "scene/Component.h"
#include "ui/notifications/Notification.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Features::Notifications {

// Shows the type of a toast by an icon.
class NotificationStyler final : public Engine::Component {
 public:
  void SetType(NotificationType newType);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override { Restyle(); }

 private:
  const std::string& IconName() const;
  void Restyle();

  Engine::Ref<Engine::Image> icon;
  std::string positiveIconName;  // in the atlas "core"
  std::string warningIconName;
  std::string infoIconName;
  NotificationType type = NotificationType::Positive;
};

}  // namespace Quenvale::GameCore::Features::Notifications
