#include "clans/ui/tops/ClanTopFilterSelectorController.h"

#include <algorithm>

#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Localization::LocalizationFeature;
using GameCore::Features::Localization::TheTexts;

const Engine::ComponentType<ClanTopFilterSelectorController> clanTopFilterSelectorControllerType;

}  // namespace

void ClanTopFilterSelectorController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, topTypeSelector, dateSelector, topTypeSelectorArray, dateSelectorArray);
}

void ClanTopFilterSelectorController::OnCreated() {
  UpdateDateOptions();
  topTypeSelector->ValueChanged.Add(*this, [this](int index) {
    if (offeredTypes.empty()) return;  // the options are being changed
    topType = offeredTypes[static_cast<std::size_t>(index)];
    TopTypeChanged.Raise(topType);
  });
  dateSelector->ValueChanged.Add(*this, [this](int index) {
    DateTypeChanged.Raise(dateSelectorArray[static_cast<std::size_t>(index)].dateType);
  });
  LocalizationFeature::OnLocalizeEvent().Add(*this, [this] {
    UpdateRegionOptions();
    UpdateDateOptions();
  });
}

void ClanTopFilterSelectorController::SetCountries(const GameCore::CountriesContainer& newCountries,
                                                   std::string newPlayerCountry, std::string newClanCountry) {
  countries = &newCountries;
  playerCountry = std::move(newPlayerCountry);
  clanCountry = std::move(newClanCountry);
  UpdateRegionOptions();
}

void ClanTopFilterSelectorController::SetTarget(TopTargetType target) {
  isClanTop = target == TopTargetType::Clans;
  UpdateRegionOptions();
}

// Recommendations have no period.
void ClanTopFilterSelectorController::ResetTopType(TopType type) {
  topType = type;
  dateSelector->Object().SetActive(type != TopType::Recommendations);
  const auto found = std::ranges::find(offeredTypes, type);
  if (found != offeredTypes.end()) {
    topTypeSelector->SetValueWithoutNotice(static_cast<int>(found - offeredTypes.begin()));
  }
}

// While `offeredTypes` is empty, a new value isn't taken for the player's choice.
void ClanTopFilterSelectorController::UpdateRegionOptions() {
  if (!countries) return;
  std::vector<Engine::Dropdown::Option> options;
  std::vector<TopType> types;
  for (const Place& place : topTypeSelectorArray) {
    if (place.placeType == TopType::Recommendations && !isClanTop) continue;
    options.push_back(OptionOf(place));
    types.push_back(place.placeType);
  }
  offeredTypes.clear();
  topTypeSelector->SetOptions(std::move(options));
  offeredTypes = std::move(types);
  ResetTopType(topType);
}

Engine::Dropdown::Option ClanTopFilterSelectorController::OptionOf(const Place& place) const {
  if (place.placeType != TopType::Local) return {TheTexts().Get(place.textLabel), place.picture};
  const std::string& country = isClanTop && !clanCountry.empty() ? clanCountry : playerCountry;
  return {TheTexts().Get(country), (*countries)[country]};
}

void ClanTopFilterSelectorController::UpdateDateOptions() {
  std::vector<Engine::Dropdown::Option> options;
  for (const Date& date : dateSelectorArray) options.push_back({TheTexts().Get(date.textLabel), nullptr});
  dateSelector->SetOptions(std::move(options));
}

}  // namespace Quenvale::Clans
