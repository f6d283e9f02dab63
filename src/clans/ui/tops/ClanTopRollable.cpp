#include "clans/ui/tops/ClanTopRollable.h"

#include "clans/service/core/ClansFeature.h"
#include "frame/Wait.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClanTopRollable> clanTopRollableType;

const GameCore::CountriesContainer& Flags() {
  return *TheClans().Settings().profileConfiguration.countries;
}

}  // namespace

void ClanTopRollable::Describe(Engine::Fields& field) {
  RollableItem::Describe(field);
  ENGINE_FIELDS(field, topSwitch, playerCountryImage, countryTopViews, searchContainers, topTabsContainer,
                countryTopContainer, createClanContainer, rollupContainer, createClanButton);
}

void ClanTopRollable::Inject(SearchingController& searching, const std::string& currentCountry) {
  searching.OnSearchingStarted.Add(*this, [this] { OnSearchingStarted(); });
  searching.OnSearchingFinished.Add(*this, [this] { OnSearchingFinished(); });
  topSwitch->OnTopTypeChanged.Add(*this, [this](TopType type) { SwitchTop(type); });
  playerCountryImage->SetSprite(Flags()[currentCountry]);
  OnSearchingFinished();
}

void ClanTopRollable::SwitchTop(TopType newType) {
  topType = newType;
  countryTopContainer->SetActive(topType == TopType::World && hasCountryTop);
  Run(RollDownLater());
}

// The content's size is only known at the end of the frame.
Engine::Task<> ClanTopRollable::RollDownLater() {
  co_await Engine::EndOfFrame();
  RollDown();
}

void ClanTopRollable::UpdateCountriesTop(const std::vector<CountryTopEntry>& countriesEntry) {
  for (std::size_t i = 0; i < countryTopViews.size(); ++i) {
    const bool isFilled = i < countriesEntry.size();
    countryTopViews[i]->Object().SetActive(isFilled);
    if (isFilled) countryTopViews[i]->SetFlagSprite(Flags()[countriesEntry[i].name]);
  }
  hasCountryTop = !countriesEntry.empty();
  SwitchTop(topType);
}

void ClanTopRollable::OnSearchingStarted() {
  for (const auto& container : searchContainers) container->SetActive(true);
  topTabsContainer->SetActive(false);
  countryTopContainer->SetActive(false);
  createClanContainer->SetActive(false);
  rollupContainer->SetActive(true);
  RollUp();
}

void ClanTopRollable::OnSearchingFinished() {
  for (const auto& container : searchContainers) container->SetActive(false);
  topTabsContainer->SetActive(true);
  createClanContainer->SetActive(!TheClans().State().IsUserInClan());
  rollupContainer->SetActive(false);
  SwitchTop(topSwitch->TopType());
}

}  // namespace Quenvale::Clans
