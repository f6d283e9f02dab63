#include "game/model/alerts/Hint.h"

#include <utility>

#include "core/host/QVGC.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::Emberfield {

void ShowHint(std::string message) {
  using GameCore::Features::Notifications::NotificationsFeature;
  auto* notifications = GameCore::QVGC::Features()->FindFeature<NotificationsFeature>();
  if (notifications) notifications->ShowHint(std::move(message));
}

}  // namespace Quenvale::Emberfield
