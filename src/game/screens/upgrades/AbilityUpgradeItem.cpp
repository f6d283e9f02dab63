#include "game/screens/upgrades/AbilityUpgradeItem.h"

#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/DamageText.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI {
namespace {

using Model::SkillType;
using Model::FormatExtensions::ToBigNumberFormat;

const Engine::ComponentType<AbilityUpgradeItem> componentType;

}  // namespace

const Model::SkillData& AbilityUpgradeItem::Data() const {
  return TheGame().TowerManager().GetAbilityData(type);
}

std::int32_t AbilityUpgradeItem::Level() const {
  return Model::GetFirstWith(TheGame().TowerManager().Abilities(), &Model::AbilitySaveData::Type, type).Level;
}

double AbilityUpgradeItem::PriceOf(std::int32_t levels) const {
  return TheGame().TowerManager().CalculateUpgradePrice(Data().basePrice, Data().upgradePriceData, Level(),
                                                        Level() + levels);
}

const char* AbilityUpgradeItem::Purpose() const {
  return Model::Analytics::AnalyticsKey::skillLevelUp;
}

std::int32_t AbilityUpgradeItem::MaxPossibleLevel() const {
  return TheGame().TowerManager().CalculateMaxPossibleLevel(Data().basePrice, Data().upgradePriceData,
                                                            Level());
}

void AbilityUpgradeItem::Upgrade(std::int32_t levels) {
  TheGame().TowerManager().UpgradeAbility(type, levels);
}

void AbilityUpgradeItem::UpdateDescription() {
  const bool isOpened = Level() >= 1;
  damageText->Object().SetActive(isOpened);
  ShowEffect(Level() + AdditionalLevel);
  if (IsLastLevel()) damageText->SetText(damageText->GetText().substr(0, damageText->GetText().find(kArrow)));
  levelText->SetText(isOpened ? LevelDescription() : "");
  buttonLabel->SetText(InCapitals(isOpened ? "UPGRADE" : "OPEN"));
}

std::string AbilityUpgradeItem::LevelDescription() const {
  const std::string level = std::to_string(Level()) + InCapitals("LVL");
  if (IsLastLevel()) return level;
  return level + ' ' + kArrow + ' ' + std::to_string(Level() + AdditionalLevel) + InCapitals("LVL");
}

void AbilityUpgradeItem::ShowEffect(std::int32_t level) {
  const Model::TowerManager& tower = TheGame().TowerManager();
  const double now = tower.CalculateAbilityValue(type, 0);
  const double then = tower.CalculateAbilityValue(type, level);
  const std::string damage = InCapitals("DAMAGE");
  switch (type) {
    case SkillType::SuperStrike1:
    case SkillType::Summon6:
      return damageText->SetText(FromTo(DamageAt(0), DamageAt(level), damage));
    case SkillType::DeathStrike2:
      return damageText->SetText(ToBigNumberFormat(now * 100) + '%' + kArrow + ToBigNumberFormat(then * 100) +
                                 '%');
    case SkillType::WarCry3:
    case SkillType::Damage4:
      // They add to what is dealt. The settings have these in single precision, in which they are short.
      return damageText->SetText(Engine::Format("x{0} {1}{2}x{3} {4}", static_cast<float>(1 + now), damage,
                                                kArrow, static_cast<float>(1 + then), damage));
    case SkillType::Midas5: {
      const double reward = TheGame().BattleManager().CalculateRewardForNearBoss();
      return damageText->SetText(
          FromTo(ToBigNumberFormat(now * reward), ToBigNumberFormat(then * reward), InCapitals("OF_GOLD")));
    }
    case SkillType::None:
      return;
  }
}

std::string AbilityUpgradeItem::DamageAt(std::int32_t level) const {
  return DamageText(TheGame().TowerManager().CalculateSkillDamage(type, level));
}

std::string AbilityUpgradeItem::FromTo(const std::string& first, const std::string& second,
                                       const std::string& label) {
  return first + ' ' + label + kArrow + second + ' ' + label;
}

void AbilityUpgradeItem::Describe(Engine::Fields& field) {
  BaseUpgradeItem::Describe(field);
  ENGINE_FIELDS(field, damageText, levelText, buttonLabel, type);
}

}  // namespace Quenvale::Emberfield::UI
