#pragma once

#include "game/model/configuration/SkillType.h"
#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

// A skill's level in this run. TowerManager saves it.
struct AbilitySaveData {
  SkillType Type{};
  std::int32_t Level = 0;

  void Describe(Engine::Fields& field) {
    SaveHelper::DescribeNumber(field, "type", Type);
    field("level", Level, SaveHelper::kCount);
  }
};

}  // namespace Quenvale::Emberfield::Model
