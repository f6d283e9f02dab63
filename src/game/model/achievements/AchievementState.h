/*
 * The saved progress of the achievements: Level counts the targets reached, and AplyCount and
 * ShowLevel split them into rewards waiting and taken.
 */
#pragma once

#include <cstdint>
#include <vector>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model::Achievement {

struct AchievementSaveData {
  std::int32_t Id = 0;
  // Doubles as the index of the next target in the config's LevelsDatas.
  std::int32_t Level = 0;
  std::int32_t AplyCount = 0;  // levels whose reward the player can take
  std::int32_t ShowLevel = 0;  // levels whose reward was taken

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("level", Level, SaveHelper::kCount);
    // The key says "applied", but the number is the rewards still waiting.
    field("applied", AplyCount, SaveHelper::kCount);
    field("showing_level", ShowLevel, SaveHelper::kCount);
  }
};

struct AchievementState {
  std::vector<AchievementSaveData> achievements;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, achievements); }
};

}  // namespace Quenvale::Emberfield::Model::Achievement
