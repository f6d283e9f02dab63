#include "clans/ui/kit/PaymentFailure.h"

#include "clans/service/player/PlayerCore.h"
#include "persistence/save/SaveNow.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::Clans {

bool IsUnpaid(std::int64_t errorCode) {
  using GameCore::Features::Notifications::NotificationsFeatureExtensions;
  using GameCore::Features::Save::kNotSaved;
  using namespace GameServer;
  if (errorCode == PaymentErrorCodes::NotEnough) {
    NotificationsFeatureExtensions::ShowWarning("CLANS_NOTIF_NOT_ENOUGH");
  }
  if (errorCode == kNotSaved) NotificationsFeatureExtensions::ShowWarning("QVGC_SAVE_FAILED");
  return errorCode == PaymentErrorCodes::NotEnough || errorCode == PaymentErrorCodes::Declined ||
         errorCode == kNotSaved;
}

}  // namespace Quenvale::Clans
