#include "ui/countries/CountryListAdapter.h"

#include <algorithm>

#include "scene/SceneObject.h"

namespace Quenvale::GameCore::CountrySelection {

CountryListAdapter::CountryListAdapter(const CountriesContainer& container, CountriesContainer::Flags flags,
                                       Block<int> onFlagClicked)
    : defaultCountry(container.DefaultCountry()),
      countries(std::move(flags)),
      onFlagClicked(std::move(onFlagClicked)) {}

int CountryListAdapter::GetCountryIndex(std::string_view country) const {
  const int index = CountriesContainer::GetCountryIndex(countries, country);
  return index >= 0 ? index : CountriesContainer::GetCountryIndex(countries, defaultCountry);
}

std::string CountryListAdapter::GetCountryByIndex(int index) const {
  const auto nearest = static_cast<std::size_t>(std::clamp(index, 0, Count() - 1));
  return std::string(CountriesContainer::CodeOf(countries.at(nearest)));
}

void CountryListAdapter::SetItemsOpacity(OpacitySelector newSelector) {
  opacity = std::move(newSelector);
  for (const auto& [index, flag] : items) {
    if (flag) flag->SetOpacity(opacity(index));
  }
}

void CountryListAdapter::BindItem(Engine::SceneObject& item, int index, int) {
  auto& flag = item.Get<FlagController>();
  flag.SetData(index, countries.at(static_cast<std::size_t>(index)), onFlagClicked);
  flag.SetOpacity(opacity(index));
  items[index] = flag;
}

void CountryListAdapter::UnbindItem(Engine::SceneObject& item, int index, int) {
  item.Get<FlagController>().SetData(index, nullptr, {});
  items.erase(index);
}

}  // namespace Quenvale::GameCore::CountrySelection
