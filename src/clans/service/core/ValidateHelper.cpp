#include "clans/service/core/ValidateHelper.h"

#include <fmt/chrono.h>

#include "text/Unicode.h"

namespace Quenvale::Clans::ValidateHelper {

std::string_view GetClanNameValidationError(std::string_view clanName) {
  const auto length = Engine::Utf16Length(clanName);
  if (length < ClanNameMinLength) return "CLANS_ERROR_SHORT_CLANNAME";
  if (length > ClanNameMaxLength) return "CLANS_ERROR_LONG_CLANNAME";
  return {};
}

std::string ToMessageDate(GameCore::DateTime dateTime) {
  return fmt::format("{:%H:%M:%S %m.%d}", std::chrono::floor<std::chrono::seconds>(dateTime));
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
