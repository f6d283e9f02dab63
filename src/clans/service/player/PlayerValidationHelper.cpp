#include "clans/service/player/PlayerValidationHelper.h"

#include "core/host/QVGC.h"
#include "text/Unicode.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameServer::PlayerValidationHelper {

std::string DefaultNick() {
  using GameCore::Features::Localization::LocalizationFeature;
  return GameCore::QVGC::Features()->GetFeature<LocalizationFeature>().Get(std::string(DefaultNickname));
}

std::string PlayerIdToTempNick(const std::string& playerId) {
  return DefaultNick() + "#" + playerId;
}

std::string_view GetPlayerNameValidationError(std::string_view nickname) {
  return Engine::Utf16Length(Engine::Trim(nickname)) < NicknameMinLength ? ErrorShortNickname
                                                                         : std::string_view();
}

}  // namespace Quenvale::GameServer::PlayerValidationHelper
