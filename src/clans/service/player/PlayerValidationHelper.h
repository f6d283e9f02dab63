#pragma once

#include <string>
#include <string_view>

// Names of players.
namespace Quenvale::GameServer::PlayerValidationHelper {

inline constexpr std::string_view DefaultNickname = "CLANS_DEFAULT_NICK";
inline constexpr std::string_view ErrorShortNickname = "CLANS_ERROR_SHORT_NICKNAME";
inline constexpr int NicknameMinLength = 3;
inline constexpr int NicknameMaxLength = 15;  // the most that can be typed

std::string DefaultNick();
// For a player who has no name, or whose name is not known yet: "Player#12345".
std::string PlayerIdToTempNick(const std::string& playerId);
// The key of a text that says what is wrong with the name; empty if the name is valid. Blanks at the ends
// don't count.
std::string_view GetPlayerNameValidationError(std::string_view nickname);

}  // namespace Quenvale::GameServer::PlayerValidationHelper
