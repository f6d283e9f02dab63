#include "clans/ui/kit/AlertsBuilder.h"

#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans::AlertsBuilder {
namespace {

using GameCore::Block;
using GameCore::Features::Alerts::AlertType;
using GameCore::Features::Alerts::YesNoAlert;

SharedAlert Ask(AlertType type, const std::string& key, std::string message, Block<> onAccept,
                Block<> onCancel) {
  return std::make_shared<YesNoAlert>(type, key + "_T", std::move(message), key + "_ACT", "CANCEL",
                                      std::move(onAccept), std::move(onCancel));
}

}  // namespace

SharedAlert CreateKickUserAlert(const std::string& userName, Block<> onAccept, Block<> onCancel) {
  const std::string message =
      GameCore::Features::Localization::TheTexts().Get("CLANS_ALERT_KICK_USER_D", userName);
  return Ask(AlertType::Negative, "CLANS_ALERT_KICK_USER", message, std::move(onAccept), std::move(onCancel));
}

SharedAlert CreateLeaveClanAlert(Block<> onAccept, Block<> onCancel) {
  return Ask(AlertType::Negative, "CLANS_ALERT_EXIT_CLAN", "CLANS_ALERT_EXIT_CLAN_D", std::move(onAccept),
             std::move(onCancel));
}

SharedAlert CreateDestroyClanAlert(Block<> onAccept, Block<> onCancel) {
  return Ask(AlertType::Destructive, "CLANS_ALERT_DES_CLAN", "CLANS_ALERT_DES_CLAN_D", std::move(onAccept),
             std::move(onCancel));
}

SharedAlert BadgesProAlert(Block<> onAccept, Block<> onCancel) {
  return std::make_shared<YesNoAlert>(AlertType::UserBuyBadge, "CLANS_PLAYER_BADGES_PRO_ALERT_HEADER",
                                      "CLANS_PLAYER_BADGES_PRO_ALERT_MESSAGE",
                                      "CLANS_PLAYER_BADGES_PRO_ALERT_OK", "QVGC_LATER", std::move(onAccept),
                                      std::move(onCancel));
}

}  // namespace Quenvale::Clans::AlertsBuilder
