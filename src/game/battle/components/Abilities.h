#pragma once

#include "game/model/configuration/SkillType.h"

namespace Quenvale::Emberfield::Model {
struct AbilityEffect;
}

namespace Quenvale::Emberfield::ECS {

// A skill that the player fired. What it does stands beside it on the same entity.
struct Ability {
  Model::SkillType Type{};
  float Time = 0;          // seconds that it still runs
  float CooldownTime = 0;  // seconds of the cooldown that follows
  const Model::AbilityEffect* Effect = nullptr;
};

struct AbilityCooldown {
  Model::SkillType Type{};
  float Time = 0;
};

// Every tap missile that lands pays gold too: the fifth skill.
struct GoldForTapAbility {};

}  // namespace Quenvale::Emberfield::ECS
