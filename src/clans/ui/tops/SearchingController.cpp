#include "clans/ui/tops/SearchingController.h"

#include "clans/service/core/ValidateHelper.h"
#include "frame/Wait.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<SearchingController> searchingControllerType;

}  // namespace

void SearchingController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, searchButton, startSearchButton, clanNameInputField, publicClanToggle, canJoinToggle,
                countrySelector);
}

void SearchingController::Inject(const GameCore::CountriesContainer& newCountries, std::string newBaseCountry,
                                 const std::vector<std::string>& importantCountries) {
  countries = &newCountries;
  baseCountry = std::move(newBaseCountry);
  countrySelector->Inject(newCountries, importantCountries);
}

void SearchingController::OnCreated() {
  for (const auto& button : searchButton) button->Clicked.Add(*this, [this] { EnableSearch(); });
  startSearchButton->Clicked.Add(*this, [this] { SearchNotify(); });
  clanNameInputField->SetCharacterLimit(ValidateHelper::ClanNameMaxLength);
  const auto check = [this](auto&&...) { CheckSearchButtonActivity(); };
  clanNameInputField->ValueChanged.Add(*this, check);
  publicClanToggle->ValueChanged.Add(*this, check);
  canJoinToggle->ValueChanged.Add(*this, check);
  countrySelector->OnCountryChange.Add(*this, check);
}

void SearchingController::SetSearchButtonsActive(bool areActive) {
  for (const auto& button : searchButton) button->Object().SetActive(areActive);
}

void SearchingController::EnableSearch() {
  if (isSearchEnabled) return;
  isSearchEnabled = true;
  OnSearchingStarted.Raise();
  clanNameInputField->SetText("");
  clanNameInputField->Activate();
  publicClanToggle->SetIsOn(true);
  canJoinToggle->SetIsOn(true);
  Run(ShowCountry());
}

// The strip of countries gets its size at the end of the frame.
Engine::Task<> SearchingController::ShowCountry() {
  co_await Engine::EndOfFrame();
  if (std::exchange(countrySelectorInitiated, true)) {
    countrySelector->Select(baseCountry);
  } else {
    countrySelector->Initiate(baseCountry);
  }
  CheckSearchButtonActivity();
  clanNameInputField->UpdateVisualState();
}

void SearchingController::SearchNotify() {
  OnSearchParamsChanged.Raise({.search = clanNameInputField->GetText(),
                               .country = IsAnyCountry() ? "" : countrySelector->Selected(),
                               .publicOnly = !publicClanToggle->IsOn(),
                               .canJoin = !canJoinToggle->IsOn()});
}

// Without any other limit, the player has to enter a name.
void SearchingController::CheckSearchButtonActivity() {
  if (!isSearchEnabled) return;
  const bool needsName = publicClanToggle->IsOn() && canJoinToggle->IsOn() && IsAnyCountry();
  startSearchButton->SetInteractable(
      !needsName || ValidateHelper::GetClanNameValidationError(clanNameInputField->GetText()).empty());
}

void SearchingController::CloseSearch() {
  if (!isSearchEnabled) return;
  isSearchEnabled = false;
  clanNameInputField->Deactivate();
  StopRoutines();
  OnSearchingFinished.Raise();
}

}  // namespace Quenvale::Clans
