#include "shelf/versus/ui/attack/VersusEventSubMenuContainer.h"

#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<BuyEnergyButtonView> buyEnergyButtonViewType;
const Engine::ComponentType<VersusEventSubMenuContainer> versusSubMenuContainerType;

}  // namespace

void BuyEnergyButtonView::UpdateView(std::int32_t energyRestoreCount) {
  using namespace GameCore::Features::Localization;
  const bool canRestore = energyRestoreCount > 0;
  background->SetSprite(canRestore ? restoreBackground : noRestoreBackground);
  title->SetText(TheTexts().Get(canRestore ? restoreLocalizeKey : noRestoreLocalizeKey, Modificator::ToUpper));
}

void BuyEnergyButtonView::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, restoreLocalizeKey, noRestoreLocalizeKey, restoreBackground, noRestoreBackground,
                background, title);
}

void VersusEventSubMenuContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, buttonsContainer, startBattleButton, buyEnergyButton, buyEnergyButtonView,
                startBattleActiveContainer, startBattleInactiveContainer, blockButton);
  ENGINE_FIELDS(field, restrictText, energyText, attackButtonEnergyText, energyTimerText, clanSpawnedList,
                clanListParent, safeAreaShadow);
}

}  // namespace Quenvale::Clans
