#pragma once

#include <cstdint>

namespace Quenvale::Emberfield::Model {

// How long a skill, booster or amulet part still runs, or a skill still cools down.
struct TimerData {
  std::int32_t Type = 0;  // a SkillType, BoosterType or AmuletPartType
  std::int64_t Time = 0;  // whole seconds left
};

}  // namespace Quenvale::Emberfield::Model
