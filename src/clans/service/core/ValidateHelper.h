#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "libs/text/DateUtils.h"

namespace Quenvale::Clans::ValidateHelper {

inline constexpr int ClanNameMinLength = 3;
inline constexpr int ClanNameMaxLength = 25;
inline constexpr int ClanDescMaxLength = 255;

// The key of a text that says what is wrong with the name; empty if the name is valid.
std::string_view GetClanNameValidationError(std::string_view clanName);
// Such as "18:05, 12/25", in the format of the player's language.
std::string ToMessageDate(GameCore::DateTime dateTime);
std::string ToLocalMessageDate(std::int64_t timestamp);   // in the device's time zone
std::string PlaceToString(std::int64_t place);            // "#12", or "#?"
std::string PlaceToSlimString(std::int64_t place);        // "12", or "?"
std::string ValidateCountry(const std::string& country);  // "unk" for an empty one
std::string FormatClanTag(const std::string& tag);        // with "#" in front, unless it is empty

}  // namespace Quenvale::Clans::ValidateHelper
