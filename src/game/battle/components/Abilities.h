#pragma once

#include "game/model/configuration/SkillType.h"

namespace Quenvale::Emberfield::Model {
struct AbilityEffect;
}

namespace Quenvale::Emberfield::ECS {

// A running skill. Its lasting effects are other components of the same entity.
struct Ability {
  Model::SkillType Type{};
  float Time = 0;          // seconds left, divided by SkillDurationFactor
  float CooldownTime = 0;  // seconds of the cooldown that follows
  const Model::AbilityEffect* Effect = nullptr;
};

struct AbilityCooldown {
  Model::SkillType Type{};
  float Time = 0;
};

// The fifth skill: every tap missile that hits also pays gold.
struct GoldForTapAbility {};

}  // namespace Quenvale::Emberfield::ECS
