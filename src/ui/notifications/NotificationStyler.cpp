#include "ui/notifications/NotificationStyler.h"

#include "application/Application.h"
#include "pictures/Sprite.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Notifications {
namespace {

const Engine::ComponentType<NotificationStyler> notificationStylerType;

}  // namespace

void NotificationStyler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, icon, positiveIconName, warningIconName, infoIconName, type);
}

void NotificationStyler::SetType(NotificationType newType) {
  if (type == newType) return;
  type = newType;
  Restyle();
}

const std::string& NotificationStyler::IconName() const {
  switch (type) {
    case NotificationType::Warning:
      return warningIconName;
    case NotificationType::Information:
      return infoIconName;
    default:
      return positiveIconName;
  }
}

void NotificationStyler::Restyle() {
  if (auto sprite = Engine::The<Engine::Pictures>().Get("core/" + IconName()))
    icon->SetSprite(std::move(sprite));
}

}  // namespace Quenvale::GameCore::Features::Notifications
