#include "clans/ui/global/CountryButtonController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<CountryButtonController> countryButtonControllerType;

}  // namespace

void CountryButtonController::OnCreated() {
  SetupValues(toggle->IsOn());
  toggle->ValueChanged.Add(*this, [this](bool isOn) {
    SetupValues(isOn);
    hintController->ShowHint(isOn, enabledKey, disabledKey);
  });
}

void CountryButtonController::SetupValues(bool isOn) {
  outlineImage->SetEnabled(isOn);
  fade->SetAlpha(isOn ? 1 : disabledAlpha);
}

}  // namespace Quenvale::Clans
