#pragma once

#include <cstdint>

#include "game/model/IGameMediator.h"
#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::ECS {
struct Damage;
}

namespace Quenvale::Emberfield::Model {

struct TapProgressData;

// The damage of taps, heroes, modules and skills in battle, with all bonuses that the player has gathered.
// Unless a function says otherwise, the mega boost and bonuses against certain enemies are left out. Level 0
// stands for the present one.
//
// Managers pass their own game; all other callers use the default.
class Strength {
 public:
  explicit Strength(IGameMediator& game = TheGame()) : game(game) {}

  double OfTap(std::int32_t level = 0) const;
  double OfHero(const TowerUnitSaveData& hero, std::int32_t level = 0) const;
  double OfHeroes() const;  // together
  double OfModule(const ModuleSaveData& module, std::int32_t level = 0) const;
  double OfModules() const;  // those that stand on the tower, together
  // The damage of SuperStrike1 or Summon6, or of a tap while Damage4 runs. Throws for other skills.
  double OfSkill(SkillType type, std::int32_t level = 0) const;

  // By which share the damage grows if an artefact or a stone of the amulet adds `share`. All shares add up,
  // so a player who has gathered many gains little.
  double GainOfHero(const TowerUnitSaveData& hero, double share) const;
  double GainOfHeroes(double share) const;
  double GainOfModules(double share) const;

  double TapJump(const TapProgressData& jump) const;       // the share of damage that jump.Multiplier adds
  double SuperStrikeAttack(std::int32_t level = 0) const;  // before the battle adds bonuses
  double AgainstBoss(double tapsPerSecond) const;          // damage per second, with the mega boost

 private:
  // Hits as they are before Strengthened adds its bonuses.
  Emberfield::ECS::Damage Tap(std::int32_t level) const;
  Emberfield::ECS::Damage Attack(const TowerUnitSaveData& hero, std::int32_t level) const;
  Emberfield::ECS::Damage Attack(const ModuleSaveData& module, std::int32_t level) const;
  double Strengthened(const Emberfield::ECS::Damage& hit, std::int32_t skillLevel = 0) const;

  IGameMediator& game;
};

}  // namespace Quenvale::Emberfield::Model
