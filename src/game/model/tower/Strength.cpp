#include "game/model/tower/Strength.h"

#include <cmath>
#include <stdexcept>

#include "game/battle/components/Damages.h"
#include "game/battle/damage/AllDamageModificators.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::Model {

using Emberfield::ECS::AllDamageModificators;
using Emberfield::ECS::Damage;
using Emberfield::ECS::Opponent;
using Source = Emberfield::ECS::DamageSourceType;

double Strength::Strengthened(const Damage& hit, std::int32_t skillLevel) const {
  return AllDamageModificators(game, game.BattleManager().World(), Opponent::Unknown).Apply(hit, skillLevel);
}

Damage Strength::Tap(std::int32_t level) const {
  const TowerManager& tower = game.TowerManager();
  return {.Amount = tower.CalculateTapModuleDamage(tower.TapModuleId(), level), .Source = Source::Tap};
}

Damage Strength::Attack(const TowerUnitSaveData& hero, std::int32_t level) const {
  return {.Amount = game.TowerManager().CalculateUnitDamageWithBonus(hero, level),
          .Source = Source::Unit,
          .SlotId = hero.SlotId};
}

Damage Strength::Attack(const ModuleSaveData& module, std::int32_t level) const {
  const ModuleData& data = game.TowerManager().GetModuleData(module.Id);
  return {.Amount = data.GetModuleAttack(level == 0 ? module.Level : level) * OfHeroes(),
          .Source = Source::Module,
          .SlotId = module.SlotId};
}

double Strength::OfTap(std::int32_t level) const {
  return Strengthened(Tap(level));
}

double Strength::OfHero(const TowerUnitSaveData& hero, std::int32_t level) const {
  return Strengthened(Attack(hero, level));
}

double Strength::OfHeroes() const {
  double total = 0;
  for (const TowerUnitSaveData& hero : game.TowerManager().Units()) total += OfHero(hero);
  return total;
}

double Strength::OfModule(const ModuleSaveData& module, std::int32_t level) const {
  const Damage attack = Attack(module, level);
  // Strengthened counts the module's own bonus at its present level, not at `level`.
  const AbilityData& bonus = game.TowerManager().GetModuleData(module.Id).abilitiesData.at(0);
  const double moreBonus = bonus.GetValue(level == 0 ? module.Level : level) - bonus.GetValue(module.Level);
  return attack.Amount * moreBonus + Strengthened(attack);
}

double Strength::OfModules() const {
  double total = 0;
  for (const ModuleSaveData& module : game.TowerManager().Modules()) {
    if (module.Active) total += OfModule(module);
  }
  return total;
}

double Strength::OfSkill(SkillType type, std::int32_t level) const {
  if (type == SkillType::SuperStrike1) {
    return Strengthened({.Amount = SuperStrikeAttack(level), .Source = Source::SkillFirst});
  }
  if (type == SkillType::Summon6) {
    return Strengthened({.Amount = OfHeroes(), .Source = Source::SkillSixth}, level);
  }
  if (type == SkillType::Damage4) {
    Damage tap = Tap(0);
    tap.Amount *= 1 + game.TowerManager().CalculateAbilityValue(type, level);
    return Strengthened(tap);
  }
  throw std::invalid_argument("The skill " + Engine::NameOf(type) + " deals no damage of its own");
}

double Strength::SuperStrikeAttack(std::int32_t level) const {
  return std::nearbyint(Tap(0).Amount *
                        game.TowerManager().CalculateAbilityValue(SkillType::SuperStrike1, level));
}

double Strength::GainOfHero(const TowerUnitSaveData& hero, double share) const {
  const Damage attack = Attack(hero, 0);
  return attack.Amount == 0 ? share : share * attack.Amount / Strengthened(attack);
}

double Strength::GainOfHeroes(double share) const {
  double attacks = 0;
  for (const TowerUnitSaveData& hero : game.TowerManager().Units()) attacks += Attack(hero, 0).Amount;
  return attacks == 0 ? share : share * attacks / OfHeroes();
}

double Strength::GainOfModules(double share) const {
  double attacks = 0;
  for (const ModuleSaveData& module : game.TowerManager().Modules()) {
    if (module.Active) attacks += Attack(module, 0).Amount;
  }
  return attacks == 0 ? share : share * attacks / OfModules();
}

double Strength::TapJump(const TapProgressData& jump) const {
  const Damage after = Tap(jump.Level);
  Damage before = after;
  before.Amount /= jump.Multiplier;
  return Strengthened(after) / Strengthened(before) - 1;
}

double Strength::AgainstBoss(double tapsPerSecond) const {
  TowerManager& tower = game.TowerManager();
  const AllDamageModificators modificators(game, game.BattleManager().World(), Opponent::Boss);
  double damage = tapsPerSecond * modificators.Apply(Tap(0));
  for (const TowerUnitSaveData& hero : tower.Units()) {
    if (hero.Level == 0) continue;
    damage += modificators.Apply(Attack(hero, 0)) / tower.GetUnitData(hero.Id).attackCooldown;
  }
  for (const ModuleSaveData& module : tower.Modules()) {
    if (!module.Active) continue;
    damage += modificators.Apply(Attack(module, 0)) / tower.GetModuleData(module.Id).attackCooldown;
  }
  return damage * game.MegaBoostManager().Modificator();
}

}  // namespace Quenvale::Emberfield::Model
