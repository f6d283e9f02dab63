#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "data/Settings.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore {

// The flags of the countries. A flag's picture bears the country's code in small letters as its name. First
// comes the flag that stands for any country, then the one of an unknown country, then the others by name.
class CountriesContainer final : public Engine::SettingsObject {
 public:
  using Flags = std::vector<Engine::SpriteHandle>;

  static constexpr int DefaultCountryIndex = 1;

  const std::string& AnyCountry() const { return anyCountry; }
  const std::string& DefaultCountry() const { return defaultCountry; }
  int Count() const { return static_cast<int>(countries.size()); }

  const Engine::SpriteHandle& operator[](int index) const;
  // An unknown country has a flag too.
  const Engine::SpriteHandle& operator[](std::string_view country) const;

  // -1 if there is no such flag.
  int GetCountryIndex(std::string_view country) const { return GetCountryIndex(countries, country); }
  static int GetCountryIndex(const Flags& flags, std::string_view country);
  // "de" of the picture "flags/de".
  static std::string_view CodeOf(const Engine::SpriteHandle& flag);

  std::string GetCountryCodeName(std::string_view name) const;
  bool IsAnyCountryFlag(std::string_view country) const { return country == anyCountry; }
  // The first flag to offer.
  int GetIndexOffset(bool needAnyCountry) const { return needAnyCountry ? 0 : 1; }
  // The countries that a picker offers: the important ones come first, in their order.
  Flags GetCountriesSorted(bool needAnyCountry,
                           const std::vector<std::string>& importantCountries = {}) const;

  // The order of the flags: whether the first comes before the other. Missing ones go last.
  bool SpriteByNameComparison(const Engine::SpriteHandle& x, const Engine::SpriteHandle& y) const;

  void Describe(Engine::Fields& field) override;

 private:
  // First by rank, then by name.
  std::pair<std::ptrdiff_t, std::string_view> PlaceOf(
      const Engine::SpriteHandle& flag, const std::vector<std::string>& importantCountries) const;

  std::string anyCountry = "any";
  std::string defaultCountry = "unk";
  std::string defaultCountryCodeName = "qv";  // as which the unknown country is reported
  Flags countries;
};

}  // namespace Quenvale::GameCore
