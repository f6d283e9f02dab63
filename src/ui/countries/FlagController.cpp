#include "ui/countries/FlagController.h"

#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::CountrySelection {
namespace {

const Engine::ComponentType<FlagController> flagControllerType;

}  // namespace

void FlagController::OnCreated() {
  button->Clicked.Add(*this, [this] { DelegateUtils::SafeInvoke(onClick, countryIndex); });
}

void FlagController::SetData(int newIndex, Engine::SpriteHandle flag, Block<int> newOnClick) {
  countryIndex = newIndex;
  image->SetSprite(std::move(flag));
  onClick = std::move(newOnClick);
}

}  // namespace Quenvale::GameCore::CountrySelection
