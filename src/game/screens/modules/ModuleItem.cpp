/*
 * Drives the row of one module. The row holds several looks, the entries of moduleStates, and
 * shows the one that fits the stage and the module's level. Init ties the row to an id, fills the
 * fixed texts and pictures and subscribes to the tower's events; later changes arrive through
 * UpdateValues and UpdateState. The row sells nothing itself: OnUpgradeButtonClicked raises
 * OnUpgrade with the module, its saved data and the number of levels. The movement of the plate is
 * separate and depends on ableToBuy, which UpdateView stores.
 */
#include "game/screens/modules/ModuleItem.h"

#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using GameCore::Features::Localization::Modificator;
using Model::ColorType;

const Engine::ComponentType<ModuleItem> type;

}  // namespace

void ModuleItem::Init(std::int32_t moduleId) {
  BaseUpgradeItem::Init();
  id = moduleId;
  moduleData = &TowerManager->GetModuleData(id);
  // Sets moduleSaveData, which the handlers and the first updates below dereference, so it has to
  // come before them.
  ResetView();

  upgradeButton->TapApplied().Add(*this, [this](auto&) { OnClick(); });
  upgradeButton->TapReleased().Add(*this, [this](auto&) { OnClickOut(); });
  // The id in the event is ignored; each row checks its own stage again.
  TowerManager->OnAvailableModule.Add(*this, [this](std::int32_t) { UpdateState(); });
  TowerManager->ModuleUpgraded.Add(*this, [this] { UpdateValues(); });
  TowerManager->UpdateModificator.Add(*this, [this] { UpdateValues(); });

  InitView();
  UpdateState();
  UpdateView();
}

void ModuleItem::ResetView() {
  // Points at the manager's entry instead of copying it, so later level changes are seen without
  // another lookup. The pointer must be renewed if the entries move.
  moduleSaveData = &Model::GetFirstWith(TowerManager->Modules(), &Model::ModuleSaveData::Id, id);
}

bool ModuleItem::IsUnlocked() const {
  return gameMediator->BattleManager().StageNumber() >= moduleData->levelToUnlock;
}

void ModuleItem::InitView() {
  for (const ModuleState& state : moduleStates) {
    if (state.State == ModuleStates::Default) continue;
    state.Art->SetSprite(moduleData->viewData.imageInStore);
    state.Title->SetText(Localization->Get(moduleData->localTitle, Modificator::ToUpper));
    if (state.Currency) state.Currency->SetSprite(currenciesViewConfig->Get(moduleData->currencyType).icon);
    if (state.State != ModuleStates::Locked) continue;
    state.LevelFirst->SetText(
        Engine::Format(Localization->Get("STAGE_TO_OPEN", Modificator::ToUpper), moduleData->levelToUnlock));
    if (state.LevelSecond) state.LevelSecond->Object().SetActive(false);
  }
  UpdateDamage();
  UpdateLevel();
}

void ModuleItem::UpdateDamage() {
  const double damage = TowerManager->CalculateModuleDamage(*moduleSaveData, 0);
  for (const ModuleState& state : moduleStates) {
    if (state.State != ModuleStates::Buyed) continue;
    state.Damage->SetText(Localization->Get("DAMAGE", Modificator::ToUpper) + ' ' +
                          DamageText(*gameMediator, damage));
  }
}

void ModuleItem::UpdateLevel() {
  const std::int32_t level = moduleSaveData->Level;
  for (const ModuleState& state : moduleStates) {
    if (state.State != ModuleStates::Buyed) continue;
    // Level 4 with AdditionalLevel 10 reads 4 > 14, each number followed by Lvl, the second one
    // green up to the closing tag.
    state.LevelFirst->SetText(Engine::Format("{0} {1} > ", level, Lvl));
    state.LevelSecond->SetText(' ' + colorViewConfig->GetStringColor(ColorType::Green) +
                               Engine::Format("{0} {1}</color> ", level + AdditionalLevel, Lvl));
  }
}

// Until its stage is reached, a row keeps the locked look. It never goes back to that.
void ModuleItem::UpdateState() {
  if (!IsUnlocked()) return;
  // Level 0 gives Unlocked, a higher level Buyed. The loop below then switches off the looks that
  // do not match, the locked one included.
  const ModuleStates shown = moduleSaveData->Level == 0 ? ModuleStates::Unlocked : ModuleStates::Buyed;
  for (const ModuleState& state : moduleStates) state.StateObject->SetActive(state.State == shown);
}

void ModuleItem::UpdateView() {
  // The price covers all the added levels: level 4 with AdditionalLevel 10 asks for the way from 4
  // to 14. A balance equal to the price is enough.
  const double price = TowerManager->CalculateModuleUpgradePrice(*moduleData, moduleSaveData->Level,
                                                                 moduleSaveData->Level + AdditionalLevel);
  const double balance = CurrencyManager->GetCurrencyAmount(moduleData->currencyType);
  ableToBuy = balance >= price;
  for (const ModuleState& state : moduleStates) {
    if (state.State == ModuleStates::Locked || !state.Slider.slider) continue;
    state.Slider.UpdateSliderView(price, balance);
    state.Slider.sliderImage->SetColor(
        colorViewConfig->GetColor(ableToBuy ? ColorType::Green : ColorType::Red));
  }
}

void ModuleItem::UpdateValues() {
  UpdateDamage();
  UpdateState();
  UpdateView();
  UpdateLevel();
}

void ModuleItem::OnClick() {
  if (ableToBuy && IsUnlocked()) MovePlate(*shadowRect, true);
}

void ModuleItem::OnClickOut() {
  // Does not ask for ableToBuy: the balance may change while the button is held, and the plate
  // must still come back.
  MovePlate(*parrentRect, false);
}

void ModuleItem::MovePlate(const Engine::SceneObject& place, bool isPressed) {
  backRect->GetTransform().SetPosition(place.GetTransform().Position());
  shadowRect->SetActive(!isPressed);
}

void ModuleItem::OnUpgradeButtonClicked() {
  // Checks the stage but not the balance, so listeners also hear of a module that the player
  // cannot afford yet.
  if (!IsUnlocked()) return;
  OnUpgrade.Raise(*moduleData, *moduleSaveData, AdditionalLevel);
  upgradeButton->onPlayEffects.Raise();
}

void ModuleItem::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, backRect, parrentRect, shadowRect, moduleStates);
}

}  // namespace Quenvale::Emberfield::UI::Tower
