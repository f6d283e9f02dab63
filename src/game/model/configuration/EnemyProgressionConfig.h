#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

// Entry i describes stage i + 2: the growth of its boss since stage i + 1, and the ranges of its other
// enemies as shares of the boss. Stage 1 has the ranges of entry 0. The last entry counts for all later
// stages.
struct EnemyProgressionData {
  float BossHpMultiplier = 0;
  float BossRewardMultiplier = 0;
  float RegularEnemyMinHp = 0;
  float RegularEnemyMaxHp = 0;
  float RegularEnemyMinReward = 0;
  float RegularEnemyMaxReward = 0;
  double PrestigePoints = 0;  // in entry i, for completing stage i + 1; stages beyond the list give none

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
  std::int32_t BossWavePeriod = 0;  // waves in a stage; the boss comes in the last one
  std::int32_t BossWaveTime = 0;    // seconds to beat the boss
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
