#include "game/screens/heroes/UnitUpgradeItem.h"

#include <algorithm>

#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/tower/TowerManager.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Heroes {
namespace {

using GameCore::Features::Localization::Modificator;
using Model::ColorType;
using Model::CurrencyType;
using Model::FormatExtensions::ToBigNumberFormat;

const Engine::ComponentType<UnitUpgradeItem> type;

}  // namespace

void UnitUpgradeItem::Init(Emberfield::MultiplierButton& multiplierButton) {
  BaseUpgradeItem::Init(multiplierButton);
  UpdateView();
  const auto update = [this](auto&&...) { UpdateView(); };
  gameMediator->AmuletManager().OnAmuletPartActivated.Add(*this, update);
  gameMediator->AmuletManager().OnAmuletPartDeactivated.Add(*this, update);
  gameMediator->AbilitiesManager().OnAbilityTimerUpdated.Add(*this, update);
  TowerManager->UpdateModificator.Add(*this, update);
}

const Model::TowerUnitSaveData& UnitUpgradeItem::Unit() const {
  return TowerManager->GetUnit(slotId);
}

const Model::UnitData& UnitUpgradeItem::Data() const {
  return TowerManager->GetUnitData(Unit().Id);
}

void UnitUpgradeItem::UpdateView() {
  AdditionalLevel = LevelsToBuy(Unit().Level, [this] {
    return TowerManager->CalculateMaxPossibleLevel(Data().basePrice, Data().upgradePriceData, Unit().Level);
  });
  UpdatePrice();
  icon->SetSprite(Data().viewData.GetIcon(Unit().Level));
  nameText->SetText(Localization->Get("Heroes/" + Data().viewData.nameKey, Modificator::ToUpper));

  const std::int32_t next = Data().GetNextPowerUpLevel(Unit().Level);
  if (previousNextLevel > 0 && previousNextLevel < next) {
    Tower::PowerUpBar::LightUp(*descText, *colorViewConfig);
  }
  previousNextLevel = next;
  bar.SetVisible(Unit().Level > 0);
  bar.Show(*this, Unit().Level, Data().GetPreviousPowerUpLevel(Unit().Level), next);
  UpdateDescription(next);
  UpdateStars();
}

void UnitUpgradeItem::UpdatePrice() {
  const bool isHired = Unit().Level > 0;
  button->SetSprite(
      colorViewConfig->GetObject(Model::ObjectType::Button, isHired ? ColorType::Green : ColorType::Orange));
  buyOrUpgradeText->SetText(Localization->Get(isHired ? "UPGRADE" : "HIRE", Modificator::ToUpper));
  buyOrUpgradeText->SetColor(colorViewConfig->GetColor(isHired ? ColorType::Black : ColorType::RedBrown));

  const double price = CalculateUpgradePrice(Unit(), Data(), Unit().Level + AdditionalLevel);
  const bool canBuy = !IsAtCap() && CurrencyManager->HasEnoughCurrency(CurrencyType::Gold, price);
  ShowPayable(canBuy);
  upgradeCostBg->SetColor(
      colorViewConfig->GetColor(canBuy || IsAtCap() ? ColorType::AlplaBlack : ColorType::Red));
  upgradeCostText->SetText(IsAtCap() ? Localization->Get("MAX", Modificator::ToUpper)
                                     : ToBigNumberFormat(price));
}

void UnitUpgradeItem::UpdateDescription(std::int32_t nextLevel) {
  const Model::TowerUnitSaveData& unit = Unit();
  const bool isHired = unit.Level > 0;
  const bool evolves = isHired && unit.Evolutions <= 1 && Data().evolutionLevel <= TowerManager->LevelCap();
  desc->SetText(evolves ? std::to_string(Data().evolutionLevel) + " " + Lvl : "");
  // He starts anew where he evolves, however many levels are bought.
  const std::int32_t target = std::min(unit.Level + AdditionalLevel, Data().evolutionLevel);
  if (!isHired) {
    descText->SetText(CheckDamage(unit, target));
    return levelText->SetText("");
  }

  std::string damage = CheckDamage(unit, 0);
  std::string level = std::to_string(unit.Level) + Lvl;
  if (!IsAtCap()) {
    damage +=
        ' ' + colorViewConfig->GetStringColor(ColorType::Green, "<sprite=3> " + CheckDamage(unit, target));
    level += ' ' + colorViewConfig->GetStringColor(ColorType::Green) + "<sprite=3> " +
             std::to_string(target) + Lvl;
    damage += Engine::Format("\n<sprite=1> {0}{1} {2}", nextLevel, Lvl, NextStep(nextLevel));
  }
  descText->SetText(damage);
  levelText->SetText(level);
}

std::string UnitUpgradeItem::NextStep(std::int32_t nextLevel) const {
  if (nextLevel == Data().evolutionLevel) {
    return colorViewConfig->GetStringColor(ColorType::Green) + "<sprite=3> " +
           Localization->Get("EVOLUTION", Modificator::ToUpper);
  }
  const float bonus = Data().GetNextPowerUpBonus(Unit().Level);
  return Engine::Format("<sprite=2> {0}% {1}", (bonus - 1) * 100, Damage);
}

void UnitUpgradeItem::UpdateStars() {
  const std::int32_t lit = Unit().Level > 0 ? 1 + Unit().Evolutions : 0;
  for (std::int32_t i = 0; i < std::ssize(stars); ++i) {
    stars[static_cast<std::size_t>(i)]->SetActive(i < lit, *achievementViewConfig);
  }
}

bool UnitUpgradeItem::IsAtCap() const {
  return IsLastLevel(Unit().Level);
}

// What lies beyond his evolution costs nothing: he starts anew from there.
double UnitUpgradeItem::CalculateUpgradePrice(const Model::TowerUnitSaveData& unit,
                                              const Model::UnitData& unitData, std::int32_t level) const {
  return TowerManager->CalculateUpgradePrice(unitData.basePrice, unitData.upgradePriceData, unit.Level,
                                             std::min(unitData.evolutionLevel, level));
}

std::string UnitUpgradeItem::CheckDamage(const Model::TowerUnitSaveData& unit, std::int32_t level) const {
  const double damage =
      TowerManager->CalculateUnitDamage(unit, level) * gameMediator->MegaBoostManager().Modificator();
  return ToBigNumberFormat(damage) + '/' + Sec;
}

bool UnitUpgradeItem::AbleToBuy() const {
  return !IsAtCap() && CurrencyManager->HasEnoughCurrency(
                           CurrencyType::Gold, CalculateUpgradePrice(Unit(), Data(), Unit().Level + 1));
}

void UnitUpgradeItem::OnUpgradeButtonClicked() {
  if (IsAtCap()) return;
  // Taking the gold updates this row, and with it how many levels the rest would pay.
  const std::int32_t levels = AdditionalLevel;
  const double price = CalculateUpgradePrice(Unit(), Data(), Unit().Level + levels);
  if (!CurrencyManager->TakeCurrency(CurrencyType::Gold, price)) return;
  gameMediator->AnalyticsManager().ReportSoftCurrencySpending(Model::Analytics::AnalyticsKey::heroLevelUp,
                                                              price);
  TowerManager->UpgradeUnit(slotId, levels);
  UpdateView();
  upgradeButton->onPlayEffects.Raise();
}

void UnitUpgradeItem::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, slotId, button, icon, nameText, upgradeCostText, upgradeCostBg, descText, levelText,
                buyOrUpgradeText, desc);
  bar.Describe(field);
  ENGINE_FIELDS(field, stars);
}

}  // namespace Quenvale::Emberfield::UI::Heroes
