#include "clans/ui/kit/PaymentFailure.h"

#include "clans/service/player/PlayerCore.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::Clans {

bool IsUnpaid(std::int64_t errorCode) {
  using namespace GameServer;
  if (errorCode == PaymentErrorCodes::NotEnough) {
    GameCore::Features::Notifications::NotificationsFeatureExtensions::ShowWarning("CLANS_NOTIF_NOT_ENOUGH");
  }
  return errorCode == PaymentErrorCodes::NotEnough || errorCode == PaymentErrorCodes::Declined;
}

}  // namespace Quenvale::Clans
