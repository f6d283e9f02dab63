/*
 * Writes amounts and durations in the short forms of the screens, with the larger units first and
 * the smaller remainder rounded or cut away.
 */
#include "game/model/currency/FormatExtensions.h"

#include <cmath>

#include "game/model/utilities/Finite.h"
#include "text/Format.h"
#include "text/NumberFormat.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::Model::FormatExtensions {
namespace {

constexpr const char* kLetters[] = {"K", "M", "B"};

}  // namespace

std::string ToBigNumberFormat(double value) {
  value = Utils::Finite(value);
  if (value > 0 && value < 1) return Engine::FormatNumber(value, "F2");
  if (value < 1000) return Engine::FormatNumber(value, "F0");

  // The whole part of the base-1000 logarithm picks the letter: 1500 gives 1 and "1.50K", 2.5
  // billion gives 3 and "2.50B". From 4 on there is no letter. The limit set at the start keeps
  // infinity out of this cast.
  const int thousands = static_cast<int>(std::log(value) / std::log(1000.0));
  if (thousands > static_cast<int>(std::size(kLetters))) return Engine::FormatNumber(value, "0.##E00");
  return Engine::FormatNumber(value / std::pow(1000, thousands), "F2") + kLetters[thousands - 1];
}

std::string ToTimeFormat(std::int64_t seconds,
                         const GameCore::Features::Localization::LocalizationFeature& localization) {
  const auto label = [&](const char* key) {
    return localization.Get(key, GameCore::Features::Localization::Modificator::ToUpper);
  };
  const std::int64_t days = seconds / 86400;
  const std::int64_t hours = seconds / 3600 % 24;
  const std::int64_t minutes = seconds / 60 % 60;
  constexpr std::string_view kFormat = "{0} {1} {2} {3}";
  // The largest unit that isn't 0 decides the pair, and smaller ones are dropped: 3725 seconds
  // show 1 hour and 2 minutes, without the last 5 seconds. Below a minute, the minutes stand as 0.
  if (days != 0) return Engine::Format(kFormat, days, label(DaysKey), hours, label(HoursKey));
  if (hours != 0) return Engine::Format(kFormat, hours, label(HoursKey), minutes, label(MinutesKey));
  return Engine::Format(kFormat, minutes, label(MinutesKey), seconds % 60, label(SecondsKey));
}

}  // namespace Quenvale::Emberfield::Model::FormatExtensions
