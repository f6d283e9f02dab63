#pragma once

#include <cstdint>
#include <string>

namespace Quenvale::GameCore::Features::Localization {
class LocalizationFeature;
}

// Amounts and times as the game's screens write them.
namespace Quenvale::Emberfield::Model::FormatExtensions {

inline constexpr const char* DaysKey = "DAYS_SHORT";
inline constexpr const char* HoursKey = "HOURS_SHORT";
inline constexpr const char* MinutesKey = "MINUTES_SHORT";
inline constexpr const char* SecondsKey = "SEC";

// "0.50", "999", "1.50K", "2.50B", "1.5E12"
std::string ToBigNumberFormat(double value);

// Days and hours, hours and minutes, or minutes and seconds, with their short names.
std::string ToTimeFormat(std::int64_t seconds,
                         const GameCore::Features::Localization::LocalizationFeature& localization);

}  // namespace Quenvale::Emberfield::Model::FormatExtensions
