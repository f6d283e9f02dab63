#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "data/Settings.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore {

// The flags of all countries, each named after its country's code in small letters. The flag for "any
// country" comes first, then the flag of an unknown country, then the others by name.
class CountriesContainer final : public Engine::SettingsObject {
 public:
  using Flags = std::vector<Engine::SpriteHandle>;

  static constexpr int DefaultCountryIndex = 1;

  const std::string& AnyCountry() const { return anyCountry; }
  const std::string& DefaultCountry() const { return defaultCountry; }
  int Count() const { return static_cast<int>(countries.size()); }

  const Engine::SpriteHandle& operator[](int index) const;
  // The flag of an unknown country if there is no such flag.
  const Engine::SpriteHandle& operator[](std::string_view country) const;

  // -1 if there is no such flag.
  int GetCountryIndex(std::string_view country) const { return GetCountryIndex(countries, country); }
  static int GetCountryIndex(const Flags& flags, std::string_view country);
  // "de" for the picture "flags/de".
  static std::string_view CodeOf(const Engine::SpriteHandle& flag);

  std::string GetCountryCodeName(std::string_view name) const;
  bool IsAnyCountryFlag(std::string_view country) const { return country == anyCountry; }
  // The first index that a picker offers.
  int GetIndexOffset(bool needAnyCountry) const { return needAnyCountry ? 0 : 1; }
  // The flags that a picker offers. `importantCountries` come before all other countries, in their order.
  Flags GetCountriesSorted(bool needAnyCountry,
                           const std::vector<std::string>& importantCountries = {}) const;

  // Whether `x` comes before `y`. Missing flags come last.
  bool SpriteByNameComparison(const Engine::SpriteHandle& x, const Engine::SpriteHandle& y) const;

  void Describe(Engine::Fields& field) override;

 private:
  // The sort key: rank, then name.
  std::pair<std::ptrdiff_t, std::string_view> PlaceOf(
      const Engine::SpriteHandle& flag, const std::vector<std::string>& importantCountries) const;

  std::string anyCountry = "any";
  std::string defaultCountry = "unk";
  std::string defaultCountryCodeName = "qv";  // given by GetCountryCodeName for defaultCountry
  Flags countries;
};

}  // namespace Quenvale::GameCore
