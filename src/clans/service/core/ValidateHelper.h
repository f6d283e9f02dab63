#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "libs/text/DateUtils.h"

// Rules for what clans are called, and how screens write it.
namespace Quenvale::Clans::ValidateHelper {

inline constexpr int ClanNameMinLength = 3;
inline constexpr int ClanNameMaxLength = 25;
inline constexpr int ClanDescMaxLength = 255;

// The key of a text that says what is wrong with the name; empty if nothing is.
std::string_view GetClanNameValidationError(std::string_view clanName);
// "18:05:09 12.25", or day and month as the player's language has them.
std::string ToMessageDate(GameCore::DateTime dateTime);
std::string ToLocalMessageDate(std::int64_t timestamp);   // as the device's clock showed it
std::string PlaceToString(std::int64_t place);            // "#12", or "#?"
std::string PlaceToSlimString(std::int64_t place);        // "12", or "?"
std::string ValidateCountry(const std::string& country);  // "unk" for an empty one
std::string FormatClanTag(const std::string& tag);        // with "#" in front, unless it is empty

}  // namespace Quenvale::Clans::ValidateHelper
