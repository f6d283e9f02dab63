#pragma once

#include <cstdint>

#include "game/model/IGameMediator.h"
#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::ECS {
struct Damage;
}

namespace Quenvale::Emberfield::Model {

struct TapProgressData;

// What taps, heroes, modules and skills deal: what the battle makes of their attacks with all that the player
// has gathered. Where nothing else is said, a mega boost comes on top, and what counts against some enemies
// only. Level 0 stands for the present one.
//
// A manager hands over its game, everybody else asks about the one that is being played.
class Strength {
 public:
  explicit Strength(IGameMediator& game = TheGame()) : game(game) {}

  double OfTap(std::int32_t level = 0) const;
  double OfHero(const TowerUnitSaveData& hero, std::int32_t level = 0) const;
  double OfHeroes() const;  // together
  double OfModule(const ModuleSaveData& module, std::int32_t level = 0) const;
  double OfModules() const;  // those that stand on the tower, together
  // Of the first or the sixth skill, or of a tap while the fourth runs.
  double OfSkill(SkillType type, std::int32_t level = 0) const;

  // By which share they deal more once a share is added to their damage, as an artefact or a stone of the
  // amulet does. All shares add up: to whoever has gathered many, one more is little.
  double GainOfHero(const TowerUnitSaveData& hero, double share) const;
  double GainOfHeroes(double share) const;
  double GainOfModules(double share) const;

  double TapJump(const TapProgressData& jump) const;       // by which share a tap grows with it
  double SuperStrikeAttack(std::int32_t level = 0) const;  // what the battle is yet to strengthen
  double AgainstBoss(double tapsPerSecond) const;          // of everybody, a second, mega boost and all

 private:
  // Their attacks, as the battle sends them.
  Emberfield::ECS::Damage Tap(std::int32_t level) const;
  Emberfield::ECS::Damage Attack(const TowerUnitSaveData& hero, std::int32_t level) const;
  Emberfield::ECS::Damage Attack(const ModuleSaveData& module, std::int32_t level) const;
  double Strengthened(const Emberfield::ECS::Damage& hit, std::int32_t skillLevel = 0) const;

  IGameMediator& game;
};

}  // namespace Quenvale::Emberfield::Model
