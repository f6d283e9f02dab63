#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

struct TapProgressData {
  std::int32_t Level = 0;  // the level from which Multiplier counts
  double Multiplier = 0;

  void Describe(Engine::Fields& field) {
    field("level", Level);
    field("damage_multiplier", Multiplier);
  }
};

// Prices and damage of the tap module.
struct TapConfig {
  double BaseUpgradePrice = 0;
  double TapUpgradeMultiplier = 0;  // multiplies the price at each level
  double BaseDamage = 0;
  std::vector<TapProgressData> Progress;

  double GetDamage(std::int32_t level) const {
    if (level < 0) return BaseDamage;
    double damage = BaseDamage * level;
    for (const TapProgressData& step : Progress) {
      if (step.Level <= level) damage *= step.Multiplier;
    }
    return damage;
  }

  void Describe(Engine::Fields& field) {
    field("base_tap_upgrade_price", BaseUpgradePrice);
    field("base_tap_upgrade_multiplier", TapUpgradeMultiplier);
    field("base_tap_damage", BaseDamage);
    field("progression", Progress);
  }
};

}  // namespace Quenvale::Emberfield::Model
