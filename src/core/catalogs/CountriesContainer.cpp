#include "core/catalogs/CountriesContainer.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "pictures/Sprite.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<CountriesContainer> countriesContainerType;

}  // namespace

void CountriesContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, anyCountry, defaultCountry, defaultCountryCodeName, countries);
  if (!field.IsReading()) return;
  std::ranges::sort(countries, [this](const auto& x, const auto& y) { return SpriteByNameComparison(x, y); });
}

const Engine::SpriteHandle& CountriesContainer::operator[](int index) const {
  return countries.at(static_cast<std::size_t>(index));
}

const Engine::SpriteHandle& CountriesContainer::operator[](std::string_view country) const {
  const int index = GetCountryIndex(country);
  return (*this)[index < 0 ? DefaultCountryIndex : index];
}

std::string_view CountriesContainer::CodeOf(const Engine::SpriteHandle& flag) {
  const std::string_view address = flag->name;
  return address.substr(address.rfind('/') + 1);
}

int CountriesContainer::GetCountryIndex(const Flags& flags, std::string_view country) {
  const std::string code = country == "tw" ? "cn" : Engine::ToLower(country);
  const auto found = std::ranges::find_if(
      flags, [&](const Engine::SpriteHandle& flag) { return flag && CodeOf(flag) == code; });
  return found == flags.end() ? -1 : static_cast<int>(found - flags.begin());
}

std::string CountriesContainer::GetCountryCodeName(std::string_view name) const {
  return name == defaultCountry ? defaultCountryCodeName : std::string(name);
}

CountriesContainer::Flags CountriesContainer::GetCountriesSorted(
    bool needAnyCountry, const std::vector<std::string>& importantCountries) const {
  Flags sorted = countries;
  if (!needAnyCountry && !sorted.empty()) sorted.erase(sorted.begin());
  if (!importantCountries.empty()) {
    std::ranges::sort(sorted, {}, [&](const auto& flag) { return PlaceOf(flag, importantCountries); });
  }
  return sorted;
}

bool CountriesContainer::SpriteByNameComparison(const Engine::SpriteHandle& x,
                                                const Engine::SpriteHandle& y) const {
  return PlaceOf(x, {}) < PlaceOf(y, {});
}

std::pair<std::ptrdiff_t, std::string_view> CountriesContainer::PlaceOf(
    const Engine::SpriteHandle& flag, const std::vector<std::string>& importantCountries) const {
  if (!flag) return {std::numeric_limits<std::ptrdiff_t>::max(), {}};
  const std::string_view name = CodeOf(flag);
  if (name == anyCountry) return {-2, {}};
  if (name == defaultCountry) return {-1, {}};
  return {std::ranges::find(importantCountries, name) - importantCountries.begin(), name};
}

}  // namespace Quenvale::GameCore
