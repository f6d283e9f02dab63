/*
 * Numbers the skills so that each value equals the digit ending its name; None is what SkillType{}
 * yields.
 */
#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::Emberfield::Model {

enum class SkillType : std::int32_t {
  None = 0,
  SuperStrike1 = 1,
  DeathStrike2 = 2,
  WarCry3 = 3,
  Damage4 = 4,
  Midas5 = 5,
  Summon6 = 6,
};
ENGINE_NAMES(SkillType, None, SuperStrike1, DeathStrike2, WarCry3, Damage4, Midas5, Summon6)

}  // namespace Quenvale::Emberfield::Model
