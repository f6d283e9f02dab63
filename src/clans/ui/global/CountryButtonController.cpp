#include "clans/ui/global/CountryButtonController.h"

#include "clans/service/core/ClansFeature.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<CountryButtonController> countryButtonControllerType;

}  // namespace

void CountryButtonController::OnCreated() {
  ShowCountry(TheClans().State().Game()->Country());
  SetupValues(toggle->IsOn());
  toggle->ValueChanged.Add(*this, [this](bool isOn) {
    SetupValues(isOn);
    hintController->ShowHint(isOn, enabledKey, disabledKey);
    OnCountryChanged.Raise();
  });
}

// The player can change his country on a page above the chat.
void CountryButtonController::OnFrame() {
  const std::string now = TheClans().State().Game()->Country();
  if (now == country) return;
  ShowCountry(now);
  if (toggle->IsOn()) OnCountryChanged.Raise();
}

void CountryButtonController::ShowCountry(const std::string& newCountry) {
  country = newCountry;
  countryImage->SetSprite((*TheClans().Settings().profileConfiguration.countries)[country]);
}

void CountryButtonController::SetupValues(bool isOn) {
  outlineImage->SetEnabled(isOn);
  fade->SetAlpha(isOn ? 1 : disabledAlpha);
}

}  // namespace Quenvale::Clans
