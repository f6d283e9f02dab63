#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "core/catalogs/CountriesContainer.h"
#include "core/results/Callbacks.h"
#include "libs/lists/InfiniteAdapter.h"
#include "ui/countries/FlagController.h"

namespace Quenvale::GameCore::CountrySelection {

// Puts the flags that can be chosen into the strip.
class CountryListAdapter final : public InfiniteAdapter {
 public:
  using OpacitySelector = std::function<float(int index)>;

  // `flags` come from the container, in the order of the strip.
  CountryListAdapter(const CountriesContainer& container, CountriesContainer::Flags flags,
                     Block<int> onFlagClicked);

  // The unknown country's index if the country has no flag.
  int GetCountryIndex(std::string_view country) const;
  // The nearest flag's country if there is no such index.
  std::string GetCountryByIndex(int index) const;
  // Also applies to flags that come into the strip later.
  void SetItemsOpacity(OpacitySelector newSelector);

  int Count() const { return static_cast<int>(countries.size()); }
  bool IsValidIndex(int index) const override { return index >= 0 && index < Count(); }
  void BindItem(Engine::SceneObject& item, int index, int type) override;
  void UnbindItem(Engine::SceneObject& item, int index, int type) override;

 private:
  std::string defaultCountry;
  CountriesContainer::Flags countries;
  Block<int> onFlagClicked;
  std::map<int, Engine::Ref<FlagController>> items;  // that are in the strip, by index
  OpacitySelector opacity = [](int) { return 1.0f; };
};

}  // namespace Quenvale::GameCore::CountrySelection
