// What the tower costs and what it deals, worked out from its state, the purse and the battle.
#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "game/battle/components/Damages.h"
#include "game/battle/components/Towers.h"
#include "game/battle/damage/AllDamageModificators.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/model/tower/UpgradePrices.h"

namespace Quenvale::Emberfield::Model {

namespace Components = Emberfield::ECS;
using Source = Components::DamageSourceType;

namespace {

constexpr double kNoticed = 0.25;  // more damage

}  // namespace

double TowerManager::CalculateUpgradePrice(double basePrice,
                                           const std::vector<UpgradePriceData>& upgradePriceData,
                                           std::int32_t startLevel, std::int32_t endLevel) const {
  return UpgradePrices::CalculateUpgradePrice(basePrice, upgradePriceData, startLevel, endLevel);
}

double TowerManager::CalculateTapUpgradePrice(double basePrice, double multiplier, std::int32_t startLevel,
                                              std::int32_t endLevel) const {
  return UpgradePrices::CalculateTapUpgradePrice(basePrice, multiplier, startLevel, endLevel);
}

double TowerManager::CalculateModuleUpgradePrice(const ModuleData& moduleData, std::int32_t startLevel,
                                                 std::int32_t endLevel) const {
  return UpgradePrices::CalculateModuleUpgradePrice(moduleData, startLevel, endLevel);
}

double TowerManager::CalculateModuleUpgradeHardPrice(const ModuleData& moduleData, std::int32_t startLevel,
                                                     std::int32_t endLevel) const {
  return UpgradePrices::CalculateModuleUpgradeHardPrice(moduleData, startLevel, endLevel);
}

std::int32_t TowerManager::CalculateMaxPossibleLevel(double basePrice,
                                                     const std::vector<UpgradePriceData>& upgradePriceData,
                                                     std::int32_t startLevel) const {
  return UpgradePrices::CalculateMaxPossibleLevel(basePrice, upgradePriceData, startLevel, Gold(),
                                                  LevelCap());
}

std::int32_t TowerManager::CalculateMaxPossibleLevel(double basePrice, double multiplier,
                                                     std::int32_t startLevel) const {
  return UpgradePrices::CalculateMaxPossibleLevel(basePrice, multiplier, startLevel, Gold(), LevelCap());
}

double TowerManager::Gold() const {
  return gameMediator.CurrencyManager().GetCurrencyAmount(CurrencyType::Gold);
}

bool TowerManager::HasGold(double price) const {
  return gameMediator.CurrencyManager().HasEnoughCurrency(CurrencyType::Gold, price);
}

std::int32_t TowerManager::CheckCount(TabType tab) {
  if (tab == TabType::Tower) return CheckCountModules() + CheckCountAbilities();
  if (tab != TabType::Heroes) return 0;
  // A beginner has yet to learn that gold makes heroes stronger.
  const bool isBeginner = !gameMediator.StatisticManager().HasPrestiged();
  return std::ranges::count_if(state.Units, [&](const auto& unit) {
    return IsUnitWorthPaying(unit) || (isBeginner && CanPayLevel(unit));
  });
}

bool TowerManager::CanPayLevel(const TowerUnitSaveData& unit) const {
  if (unit.SlotId == Components::kSummonSlot || unit.Level >= LevelCap()) return false;
  const UnitData& data = unitsConfig->Get(unit.Id);
  return HasGold(CalculateUpgradePrice(data.basePrice, data.upgradePriceData, unit.Level, unit.Level + 1));
}

std::int32_t TowerManager::CheckCountModules() const {
  return std::ranges::count_if(state.Modules, [this](const auto& module) { return CanPayModule(module); });
}

bool TowerManager::IsModuleOpen(const ModuleSaveData& module) const {
  return module.Active ||
         gameMediator.BattleManager().StageNumber() >= modulesConfig->Get(module.Id).levelToUnlock;
}

bool TowerManager::CanPayModule(const ModuleSaveData& module) const {
  const ModuleData& data = modulesConfig->Get(module.Id);
  return IsModuleOpen(module) && gameMediator.CurrencyManager().HasEnoughCurrency(
                                     data.currencyType, data.GetModulePrice(module.Level));
}

std::int32_t TowerManager::CheckCountAbilities() const {
  const auto skills = std::ranges::count_if(
      state.Abilities, [this](const AbilitySaveData& ability) { return IsAbilityWorthPaying(ability); });
  return skills + IsTapWorthUpgrading();
}

// A new hero, one who can evolve, or all levels up to the next jump of one who matters among the others.
bool TowerManager::IsUnitWorthPaying(const TowerUnitSaveData& unit) const {
  if (unit.SlotId == Components::kSummonSlot || unit.Level >= LevelCap()) return false;
  const UnitData& data = unitsConfig->Get(unit.Id);
  if (CanEvolve(unit.SlotId, data)) return true;
  const std::int32_t next = unit.Level == 0 ? 1 : std::min(data.GetNextPowerUpLevel(unit.Level), LevelCap());
  if (!HasGold(CalculateUpgradePrice(data.basePrice, data.upgradePriceData, unit.Level, next))) return false;
  const double gain = CalculateUnitDamage(unit, next) - CalculateUnitDamage(unit, 0);
  return unit.Level == 0 || next == data.evolutionLevel || gain >= kNoticed * CalculateUnitsTotalDamage();
}

// A new skill, or a level for a trifle, if it does anything.
bool TowerManager::IsAbilityWorthPaying(const AbilitySaveData& ability) const {
  constexpr double kTrifle = 0.05;  // of the gold
  if (ability.Level >= LevelCap()) return false;
  if (ability.Level > 0 && IsSkillLevelLost(ability.Type, ability.Level + 1)) return false;
  const SkillData& data = abilitiesConfig->Get(ability.Type);
  const double price =
      CalculateUpgradePrice(data.basePrice, data.upgradePriceData, ability.Level, ability.Level + 1);
  return HasGold(ability.Level == 0 ? price : price / kTrifle);
}

// Some relics and evolutions add a share of the heroes' damage to each tap. Where next to nothing else is in
// it, not even all levels that the player can pay make a difference.
bool TowerManager::IsTapWorthUpgrading() const {
  const TapConfig& tap = Data().TapConfig;
  const std::int32_t level = state.TapModules.front().Level;
  if (level >= LevelCap()) return false;
  if (!HasGold(CalculateTapUpgradePrice(tap.BaseUpgradePrice, tap.TapUpgradeMultiplier, level, level + 1))) {
    return false;
  }
  const std::int32_t more = CalculateMaxPossibleLevel(tap.BaseUpgradePrice, tap.TapUpgradeMultiplier, level);
  return CalculateTapDamage(level + more) >= (1 + kNoticed) * CalculateTapDamage(0);
}

bool TowerManager::IsSkillLevelLost(SkillType type, std::int32_t level) const {
  constexpr double kManyTaps = 5;
  constexpr double kMuchStronger = 1.05;
  constexpr double kStronger = 1.001;
  switch (type) {
    case SkillType::SuperStrike1:
      return CalculateSkillDamage(type, level) < kManyTaps * CalculateTapDamage(0);
    case SkillType::Damage4:
      return CalculateSkillDamage(type, level) < kMuchStronger * CalculateTapDamage(0);
    case SkillType::Summon6:
      return CalculateSkillDamage(type, level) < kStronger * CalculateSkillDamage(type, 0);
    default:
      return false;
  }
}

double TowerManager::CalculateTapModuleDamage(std::int32_t id, std::int32_t level) const {
  if (level == 0) level = GetFirstWith(state.TapModules, &TapModuleSaveData::Id, id).Level;
  return Data().TapConfig.GetDamage(level);
}

double TowerManager::CalculateSuperStrikeDamage(std::int32_t level) const {
  return std::nearbyint(CalculateTapModuleDamage(TapModuleId(), 0) *
                        CalculateAbilityValue(SkillType::SuperStrike1, level));
}

double TowerManager::CalculateUnitDamageWithBonus(const TowerUnitSaveData& unit, std::int32_t level) const {
  return unitsConfig->Get(unit.Id).GetUnitAttack(level == 0 ? unit.Level : level);
}

double TowerManager::GetModuleAttack(std::int32_t id) const {
  return modulesConfig->Get(id).GetModuleAttack(GetFirstWith(state.Modules, &ModuleSaveData::Id, id).Level);
}

double TowerManager::Strengthened(const Components::Damage& hit, std::int32_t skillLevel) const {
  using Components::AllDamageModificators;
  return AllDamageModificators(gameMediator, World(), Components::Opponent::Unknown).Apply(hit, skillLevel);
}

double TowerManager::CalculateTapDamage(std::int32_t level) const {
  return Strengthened({.Amount = CalculateTapModuleDamage(TapModuleId(), level), .Source = Source::Tap});
}

double TowerManager::CalculateTapJump(const TapProgressData& jump) const {
  const double after = CalculateTapModuleDamage(TapModuleId(), jump.Level);
  const double before = after / jump.Multiplier;
  return Strengthened({.Amount = after, .Source = Source::Tap}) /
             Strengthened({.Amount = before, .Source = Source::Tap}) -
         1;
}

double TowerManager::CalculateUnitDamage(const TowerUnitSaveData& unit, std::int32_t level) const {
  return Strengthened(
      {.Amount = CalculateUnitDamageWithBonus(unit, level), .Source = Source::Unit, .SlotId = unit.SlotId});
}

double TowerManager::CalculateUnitsTotalDamage() const {
  double total = 0;
  for (const TowerUnitSaveData& unit : state.Units) total += CalculateUnitDamage(unit, 0);
  return total;
}

double TowerManager::CalculateModuleDamage(const ModuleSaveData& module, std::int32_t level) const {
  const ModuleData& data = modulesConfig->Get(module.Id);
  if (level == 0) level = module.Level;
  const double damage = data.GetModuleAttack(level) * CalculateUnitsTotalDamage();
  // The battle knows the module's own bonus of the present level only.
  const AbilityData& bonus = data.abilitiesData.at(0);
  const double moreBonus = bonus.GetValue(level) - bonus.GetValue(module.Level);
  return damage * moreBonus +
         Strengthened({.Amount = damage, .Source = Source::Module, .SlotId = module.SlotId});
}

double TowerManager::CalculateModulesTotalDamage() const {
  double total = 0;
  for (const ModuleSaveData& module : state.Modules) {
    if (module.Active) total += CalculateModuleDamage(module, 0);
  }
  return total;
}

double TowerManager::CalculateDamageToBoss(double tapsPerSecond) const {
  const Components::AllDamageModificators modificators(gameMediator, World(), Components::Opponent::Boss);
  double damage = tapsPerSecond * modificators.Apply({.Amount = CalculateTapModuleDamage(TapModuleId(), 0),
                                                      .Source = Source::Tap});
  for (const TowerUnitSaveData& unit : state.Units) {
    if (unit.Level == 0) continue;
    const double attack = modificators.Apply(
        {.Amount = CalculateUnitDamageWithBonus(unit, 0), .Source = Source::Unit, .SlotId = unit.SlotId});
    damage += attack / unitsConfig->Get(unit.Id).attackCooldown;
  }
  const double ofHeroes = CalculateUnitsTotalDamage();
  for (const ModuleSaveData& module : state.Modules) {
    if (!module.Active) continue;
    const double attack = modificators.Apply(
        {.Amount = GetModuleAttack(module.Id) * ofHeroes, .Source = Source::Module, .SlotId = module.SlotId});
    damage += attack / modulesConfig->Get(module.Id).attackCooldown;
  }
  return damage * gameMediator.MegaBoostManager().Modificator();
}

double TowerManager::CalculateSkillDamage(SkillType type, std::int32_t level) const {
  if (type == SkillType::SuperStrike1) {
    return Strengthened({.Amount = CalculateSuperStrikeDamage(level), .Source = Source::SkillFirst});
  }
  if (type == SkillType::Summon6) {
    return Strengthened({.Amount = CalculateUnitsTotalDamage(), .Source = Source::SkillSixth}, level);
  }
  if (type == SkillType::Damage4) {
    const double ownDamage = CalculateTapModuleDamage(TapModuleId(), 0);
    return Strengthened(
        {.Amount = ownDamage * (1 + CalculateAbilityValue(type, level)), .Source = Source::Tap});
  }
  throw std::invalid_argument("The skill " + Engine::NameOf(type) + " deals no damage of its own");
}

double TowerManager::GetModuleAbilityModificator(std::int32_t id, std::int32_t level) const {
  const ModuleSaveData& module = GetFirstWith(state.Modules, &ModuleSaveData::Id, id);
  if (!module.Active) return 1;
  return modulesConfig->Get(id).abilitiesData.at(0).GetValue(level < 0 ? module.Level : level);
}

double TowerManager::CalculateAbilityValue(SkillType type, std::int32_t level) const {
  if (level == 0) level = GetFirstWith(state.Abilities, &AbilitySaveData::Type, type).Level;
  return abilitiesConfig->Get(type).GetAbilityValue(level);
}

}  // namespace Quenvale::Emberfield::Model
