#pragma once

#include "game/battle/components/Modificators.h"
#include "game/battle/world/SumOf.h"

// How modificators change the times of a skill.
namespace Quenvale::Emberfield::ECS {

inline float SkillDurationFactor(Engine::World& world, Model::SkillType type) {
  return 1 + SumFor(world, &SkillDurationModificator::Type, type);
}

inline float SkillCooldownSpeed(Engine::World& world, Model::SkillType type) {
  const float ofThis = SumFor(world, &SkillCooldownModificator::SkillType, type);
  const float ofAll = SumFor(world, &SkillCooldownModificator::SkillType, Model::SkillType::None);
  return 1 + (ofThis + ofAll) / 100;
}

}  // namespace Quenvale::Emberfield::ECS
