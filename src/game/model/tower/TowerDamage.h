#pragma once

#include <cstdint>

#include "game/model/configuration/TapConfig.h"

// What hits on the tower's side are worth.
namespace Quenvale::Emberfield::Model::TowerDamage {

// The battle's sums of all bonuses that are added to 1. Without a battle there are none.
struct Bonuses {
  double total = 0;
  double fromUnits = 0;
  double fromModules = 0;
};

// At level 0 nothing, below it the base damage.
double OfTap(const TapConfig& config, std::int32_t level);

// A hero's attack at his level, and what his artefacts add.
inline double OfUnit(double attack, double artefacts, const Bonuses& bonuses) {
  return (1 + bonuses.total + bonuses.fromUnits + artefacts) * attack;
}

// A module's attack is a share of what all heroes do together.
inline double OfModule(double attack, double unitsTotalDamage, const Bonuses& bonuses) {
  return (1 + bonuses.total + bonuses.fromModules) * attack * unitsTotalDamage;
}

}  // namespace Quenvale::Emberfield::Model::TowerDamage
