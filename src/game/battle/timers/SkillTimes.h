#pragma once

#include "game/battle/components/Modificators.h"
#include "game/battle/world/SumOf.h"

// What relics, evolutions and artefacts make of the times of a skill.
namespace Quenvale::Emberfield::ECS {

// By how much it runs longer.
inline float SkillDurationFactor(Engine::World& world, Model::SkillType type) {
  return 1 + SumFor(world, &SkillDurationModificator::Type, type);
}

// How fast its cooldown passes.
inline float SkillCooldownSpeed(Engine::World& world, Model::SkillType type) {
  const float ofThis = SumFor(world, &SkillCooldownModificator::SkillType, type);
  const float ofAll = SumFor(world, &SkillCooldownModificator::SkillType, Model::SkillType::None);
  return 1 + (ofThis + ofAll) / 100;
}

}  // namespace Quenvale::Emberfield::ECS
