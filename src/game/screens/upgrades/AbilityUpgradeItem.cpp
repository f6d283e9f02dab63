#include "game/screens/upgrades/AbilityUpgradeItem.h"

#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/analytics/AnalyticsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI {
namespace {

using GameCore::Features::Localization::Modificator;
using Model::CurrencyType;
using Model::SkillType;
using Model::FormatExtensions::ToBigNumberFormat;

const Engine::ComponentType<AbilityUpgradeItem> componentType;

}  // namespace

void AbilityUpgradeItem::Init(Emberfield::MultiplierButton& multiplierButton) {
  BaseUpgradeItem::Init(multiplierButton);
  ResetView();
}

void AbilityUpgradeItem::ResetView() {
  ability = &Model::GetFirstWith(TowerManager->Abilities(), &Model::AbilitySaveData::Type, type);
  skillData = &TowerManager->GetAbilityData(type);
  UpdateView();
}

void AbilityUpgradeItem::UpdateView() {
  AdditionalLevel = LevelsToBuy(ability->Level, [this] { return MaxPossibleLevel(); });
  const double price = PriceUpTo(TargetLevel());
  const bool canBuy = !IsAtCap() && CurrencyManager->HasEnoughCurrency(CurrencyType::Gold, price);
  ShowPayable(canBuy);
  upgradeCostBackground->SetColor(canBuy || IsAtCap() ? enoughCurrencyColor : notEnoughCurrencyColor);
  upgradeCostText->SetText(IsAtCap() ? Localization->Get("MAX", Modificator::ToUpper)
                                     : ToBigNumberFormat(price));

  const bool isOpened = ability->Level >= 1;
  damageText->Object().SetActive(isOpened);
  UpdateDescription(TargetLevel());
  if (IsAtCap()) damageText->SetText(damageText->GetText().substr(0, damageText->GetText().find(kArrow)));
  levelText->SetText(isOpened ? LevelDescription() : "");
  buttonLabel->SetText(Localization->Get(isOpened ? "UPGRADE" : "OPEN", Modificator::ToUpper));
}

std::string AbilityUpgradeItem::LevelDescription() const {
  const std::string level = std::to_string(ability->Level) + Lvl;
  if (IsAtCap()) return level;
  return level + ' ' + kArrow + ' ' + std::to_string(TargetLevel()) + Lvl;
}

bool AbilityUpgradeItem::IsAtCap() const {
  return IsLastLevel(ability->Level);
}

std::int32_t AbilityUpgradeItem::TargetLevel() const {
  return ability->Level + AdditionalLevel;
}

std::int32_t AbilityUpgradeItem::MaxPossibleLevel() const {
  return TowerManager->CalculateMaxPossibleLevel(skillData->basePrice, skillData->upgradePriceData,
                                                 ability->Level);
}

double AbilityUpgradeItem::PriceUpTo(std::int32_t level) const {
  return TowerManager->CalculateUpgradePrice(skillData->basePrice, skillData->upgradePriceData,
                                             ability->Level, level);
}

void AbilityUpgradeItem::UpdateDescription(std::int32_t level) {
  const double now = TowerManager->CalculateAbilityValue(type, 0);
  const double then = TowerManager->CalculateAbilityValue(type, level);
  switch (type) {
    case SkillType::SuperStrike1:
    case SkillType::Summon6:
      return damageText->SetText(FromTo(DamageAt(0), DamageAt(level), Damage));
    case SkillType::DeathStrike2:
      return damageText->SetText(ToBigNumberFormat(now * 100) + '%' + kArrow + ToBigNumberFormat(then * 100) +
                                 '%');
    case SkillType::WarCry3:
    case SkillType::Damage4:
      // They add to what is dealt. The settings have these in single precision, in which they are short.
      return damageText->SetText(Engine::Format("x{0} {1}{2}x{3} {4}", static_cast<float>(1 + now), Damage,
                                                kArrow, static_cast<float>(1 + then), Damage));
    case SkillType::Midas5: {
      const double reward = gameMediator->BattleManager().CalculateRewardForNearBoss();
      return damageText->SetText(
          FromTo(ToBigNumberFormat(now * reward), ToBigNumberFormat(then * reward), Gold));
    }
    case SkillType::None:
      return;
  }
}

std::string AbilityUpgradeItem::DamageAt(std::int32_t level) const {
  return DamageText(*gameMediator, TowerManager->CalculateSkillDamage(type, level));
}

std::string AbilityUpgradeItem::FromTo(const std::string& first, const std::string& second,
                                       const std::string& label) {
  return first + ' ' + label + kArrow + second + ' ' + label;
}

void AbilityUpgradeItem::OnUpgradeButtonClicked() {
  if (IsAtCap()) return;
  // Taking the gold updates this row, and with it how many levels the rest would pay.
  const std::int32_t levels = AdditionalLevel;
  const double price = PriceUpTo(TargetLevel());
  if (!CurrencyManager->TakeCurrency(CurrencyType::Gold, price)) return;
  gameMediator->AnalyticsManager().ReportSoftCurrencySpending(Model::Analytics::AnalyticsKey::skillLevelUp,
                                                              price);
  upgradeButton->onPlayEffects.Raise();
  TowerManager->UpgradeAbility(type, levels);
  UpdateView();
}

void AbilityUpgradeItem::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, upgradeCostText, upgradeCostBackground, damageText, levelText, buttonLabel,
                enoughCurrencyColor, notEnoughCurrencyColor, type);
}

}  // namespace Quenvale::Emberfield::UI
