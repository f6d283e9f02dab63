#pragma once

#include <string>
#include <vector>

#include "clans/service/members/ClanSearch.h"
#include "events/Event.h"
#include "scene/Component.h"
#include "ui/countries/CountrySelector.h"
#include "ui/widgets/StateExtendedInputField.h"
#include "widgets/Button.h"
#include "widgets/Toggle.h"

namespace Quenvale::Clans {

// Lets the player say which clan he looks for. Every search begins in his own country, with nothing ruled
// out.
class SearchingController final : public Engine::Component {
 public:
  Engine::Event<> OnSearchingStarted;
  Engine::Event<> OnSearchingFinished;
  Engine::Event<const ClanSearch&> OnSearchParamsChanged;

  void Inject(const GameCore::CountriesContainer& newCountries, std::string newBaseCountry,
              const std::vector<std::string>& importantCountries);

  bool IsSearchEnabled() const { return isSearchEnabled; }
  void EnableSearch();
  void CloseSearch();
  void SetSearchButtonsActive(bool areActive);  // false for players: only clans can be searched for

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Task<> ShowCountry();
  void SearchNotify();
  void CheckSearchButtonActivity();
  bool IsAnyCountry() const { return countries->IsAnyCountryFlag(countrySelector->Selected()); }

  std::vector<Engine::Ref<Engine::Button>> searchButton;  // open the search
  Engine::Ref<Engine::Button> startSearchButton;
  Engine::Ref<GameCore::Views::StateExtendedInputField> clanNameInputField;
  Engine::Ref<Engine::Toggle> publicClanToggle;  // on: also finds private clans
  Engine::Ref<Engine::Toggle> canJoinToggle;     // on: also finds clans that he can't join yet
  Engine::Ref<GameCore::CountrySelection::SearchCountrySelector> countrySelector;
  const GameCore::CountriesContainer* countries = nullptr;
  std::string baseCountry;
  bool countrySelectorInitiated = false;
  bool isSearchEnabled = false;
};

}  // namespace Quenvale::Clans
