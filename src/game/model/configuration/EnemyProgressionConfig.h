#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

// Entry i leads from stage i + 1 to stage i + 2, and has the ranges of the regular enemies there, as shares
// of the stage's boss. The last entry counts for all stages beyond.
struct EnemyProgressionData {
  float BossHpMultiplier = 0;
  float BossRewardMultiplier = 0;
  float RegularEnemyMinHp = 0;
  float RegularEnemyMaxHp = 0;
  float RegularEnemyMinReward = 0;
  float RegularEnemyMaxReward = 0;
  double PrestigePoints = 0;  // for having completed stage i + 1

  void Describe(Engine::Fields& field) {
    field("boss_hp_multiplier", BossHpMultiplier, Engine::AtLeast(0));
    field("boss_reward_multiplier", BossRewardMultiplier, Engine::AtLeast(0));
    field("regular_enemy_min_hp", RegularEnemyMinHp);
    field("regular_enemy_max_hp", RegularEnemyMaxHp);
    field("regular_enemy_min_reward", RegularEnemyMinReward);
    field("regular_enemy_max_reward", RegularEnemyMaxReward);
    field("prestige_points", PrestigePoints);
  }
};

struct EnemyProgressionConfig {
  std::int32_t BossWavePeriod = 0;  // waves a stage; the last one is the boss
  std::int32_t BossWaveTime = 0;    // seconds to beat it
  double BossBaseHp = 0;            // at stage 1
  double BossBaseReward = 0;
  std::vector<EnemyProgressionData> Progression;

  void Describe(Engine::Fields& field) {
    field("boss_wave_period", BossWavePeriod, Engine::Between(1, 1e6));
    field("boss_wave_time", BossWaveTime, Engine::AtLeast(1));
    field("boss_base_hp", BossBaseHp, Engine::AtLeast(0));
    field("boss_base_reward", BossBaseReward);
    field("progression", Progression);
  }
};

}  // namespace Quenvale::Emberfield::Model
