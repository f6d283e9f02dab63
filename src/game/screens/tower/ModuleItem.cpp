/*
 * Draws one module's row and turns presses on it into an OnUpgrade event; nothing is bought here.
 * Init binds the id and subscribes to the tower and the currencies, and those events lead to
 * UpdateView or, for a change of balance, just to ShowPrice. UpdateView fills the looks first,
 * then activates the one that fits the saved level and the lock, then sets the price colours.
 * ShowPrice also stores ableToBuy, which decides whether a press moves the plate.
 */
#include "game/screens/tower/ModuleItem.h"

#include "game/model/alerts/Hint.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/guidance/Worth.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "game/screens/upgrades/FromTo.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::ColorType;

const Engine::ComponentType<ModuleItem> moduleItemType;

}  // namespace

void ModuleItem::Init(std::int32_t moduleId) {
  BaseItem::Init();
  id = moduleId;
  Model::TowerManager& tower = TheGame().TowerManager();
  // Set before the subscriptions and the first UpdateView, which read it without a check.
  moduleData = &tower.GetModuleData(id);

  upgradeButton->Clicked().Add(*this, [this](auto&) { OnUpgradeButtonClicked(); });
  upgradeButton->TapApplied().Add(*this, [this](auto&) { OnClick(); });
  upgradeButton->TapReleased().Add(*this, [this](auto&) { OnClickOut(); });
  const auto update = [this](auto&&...) { UpdateView(); };
  tower.OnAvailableModule.Add(*this, update);
  tower.ModuleUpgraded.Add(*this, update);
  tower.UpdateModificator.Add(*this, update);
  TheGame().CurrencyManager().CurrencyAmountChanged.Add(*this, [this](Model::CurrencyType type) {
    // The balance of another currency has no part in whether this row is affordable.
    if (type == moduleData->currencyType) ShowPrice();
  });
  UpdateView();
}

const Model::ModuleSaveData& ModuleItem::SaveData() const {
  return Model::GetFirstWith(TheGame().TowerManager().Modules(), &Model::ModuleSaveData::Id, id);
}

bool ModuleItem::IsUnlocked() const {
  return Model::IsModuleOpen(SaveData());
}

bool ModuleItem::WaitsForPlayer() const {
  return Model::IsWorthItsPrice(SaveData());
}

void ModuleItem::UpdateView() {
  // Looks that are hidden are filled too, so ShowState has only to switch between them.
  for (const ModuleState& state : moduleStates) {
    if (state.State != ModuleStates::Default) ShowLook(state);
  }
  ShowState();
  ShowPrice();
}

void ModuleItem::ShowLook(const ModuleState& state) {
  state.Art->SetSprite(moduleData->viewData.imageInStore);
  state.Title->SetText(InCapitals(moduleData->localTitle));
  if (state.Currency) state.Currency->SetSprite(currenciesViewConfig->Get(moduleData->currencyType).icon);
  // A locked look gets no damage and no level range; LevelFirst carries the unlock text instead.
  if (state.State != ModuleStates::Locked) return ShowValues(state);
  state.LevelFirst->SetText(Engine::Format(InCapitals(UnlockKey()), moduleData->levelToUnlock));
}

// A module from before a prestige comes back by itself at its stage.
const char* ModuleItem::UnlockKey() const {
  return SaveData().Level > 0 ? "MODULE_BACK" : "STAGE_TO_OPEN";
}

void ModuleItem::ShowValues(const ModuleState& state) {
  const std::int32_t level = SaveData().Level;
  state.LevelFirst->SetText(
      FromTo(InCapitals("LVL") + ' ' + std::to_string(level), std::to_string(level + 1)));
  state.Damage->SetText(
      kDamageSign + FromTo(ShownModuleDamage(SaveData(), level), ShownModuleDamage(SaveData(), level + 1)));
}

void ModuleItem::ShowState() {
  // The lock wins over the level: a module at level 3 that isn't open shows Locked, not Buyed. An
  // open one is Unlocked at level 0 and Buyed from level 1.
  const ModuleStates shown = !IsUnlocked()           ? ModuleStates::Locked
                             : SaveData().Level == 0 ? ModuleStates::Unlocked
                                                     : ModuleStates::Buyed;
  for (const ModuleState& state : moduleStates) state.StateObject->SetActive(state.State == shown);
}

void ModuleItem::ShowPrice() {
  const std::int32_t level = SaveData().Level;
  const double price = TheGame().TowerManager().CalculateModuleUpgradePrice(*moduleData, level, level + 1);
  const double balance = TheGame().CurrencyManager().GetCurrencyAmount(moduleData->currencyType);
  // A balance equal to the price is enough. The value is set for a locked module as well, which is
  // why OnClick asks IsUnlocked too.
  ableToBuy = balance >= price;
  for (const ModuleState& state : moduleStates) {
    if (state.State == ModuleStates::Locked || !state.Slider.slider) continue;
    state.Slider.UpdateSliderView(price, balance);
    state.Slider.sliderImage->SetColor(
        colorViewConfig->GetColor(ableToBuy ? ColorType::Green : ColorType::Red));
    if (state.Button) state.Button->SetGrey(!ableToBuy);
  }
}

void ModuleItem::OnClick() {
  if (ableToBuy && IsUnlocked()) MovePlate(*shadowRect, true);
}

// No check here: the price may have gone out of reach during the press, and the plate has to come
// back all the same.
void ModuleItem::OnClickOut() {
  MovePlate(*parrentRect, false);
}

void ModuleItem::MovePlate(const Engine::SceneObject& place, bool isPressed) {
  backRect->GetTransform().SetPosition(place.GetTransform().Position());
  shadowRect->SetActive(!isPressed);
}

void ModuleItem::OnUpgradeButtonClicked() {
  if (!IsUnlocked()) return ShowHint(Engine::Format(Texts().Get(UnlockKey()), moduleData->levelToUnlock));
  // The 1 is the number of levels asked for. An unaffordable module raises the event as well,
  // since only the lock is checked.
  OnUpgrade.Raise(*moduleData, SaveData(), 1);
  upgradeButton->onPlayEffects.Raise();
}

void ModuleItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, upgradeButton, backRect, parrentRect, shadowRect, moduleStates);
}

}  // namespace Quenvale::Emberfield::UI::Tower
