#pragma once

#include <string>
#include <vector>

#include "ui/countries/BaseCountrySelector.h"

namespace Quenvale::GameCore::CountrySelection {

// Offers all countries.
class CountrySelector final : public BaseCountrySelector {
 public:
  void Inject(const CountriesContainer& container) {
    Setup(container, container.GetCountriesSorted(NeedAnyCountry()));
  }
};

// Offers all countries, but first those that matter to the player.
class SearchCountrySelector final : public BaseCountrySelector {
 public:
  void Inject(const CountriesContainer& container, const std::vector<std::string>& countries) {
    Setup(container, container.GetCountriesSorted(NeedAnyCountry(), countries));
  }
};

}  // namespace Quenvale::GameCore::CountrySelection
