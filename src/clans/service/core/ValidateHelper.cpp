#include "clans/service/core/ValidateHelper.h"

#include <chrono>

#include "text/Format.h"
#include "text/Unicode.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans::ValidateHelper {

std::string_view GetClanNameValidationError(std::string_view clanName) {
  const auto length = Engine::Utf16Length(clanName);
  if (length < ClanNameMinLength) return "CLANS_ERROR_SHORT_CLANNAME";
  if (length > ClanNameMaxLength) return "CLANS_ERROR_LONG_CLANNAME";
  return {};
}

std::string ToMessageDate(GameCore::DateTime dateTime) {
  const auto day = std::chrono::floor<std::chrono::days>(dateTime);
  const std::chrono::year_month_day date(day);
  const std::chrono::hh_mm_ss time(std::chrono::floor<std::chrono::seconds>(dateTime - day));
  const std::string format = GameCore::Features::Localization::TheTexts().Get("CLANS_CHAT_DATE");
  return Engine::Format(format, time.hours().count(), time.minutes().count(), time.seconds().count(),
                        static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()));
}

std::string ToLocalMessageDate(std::int64_t timestamp) {
  return ToMessageDate(GameCore::DateUtils::ToLocalTime(timestamp));
}

std::string PlaceToString(std::int64_t place) {
  return "#" + PlaceToSlimString(place);
}

std::string PlaceToSlimString(std::int64_t place) {
  return place < 1 ? "?" : std::to_string(place);
}

std::string ValidateCountry(const std::string& country) {
  return country.empty() ? "unk" : country;
}

std::string FormatClanTag(const std::string& tag) {
  return tag.empty() || tag.starts_with('#') ? tag : "#" + tag;
}

}  // namespace Quenvale::Clans::ValidateHelper
