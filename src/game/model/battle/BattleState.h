#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"
#include "game/model/saving/EnemySaveData.h"

namespace Quenvale::Emberfield::Model {

struct StageSaveData {
  // The last stage, which repeats.
  static constexpr std::int32_t kLast = 10'000;

  std::int32_t Number = 1;
  std::int32_t WaveNumber = 1;  // within the stage
  double WaveReward = 0;        // gold for the enemy of this wave
  bool IsBossFled = false;      // the waves repeat without the boss until the player calls him

  void Describe(Engine::Fields& field) {
    field("number", Number, Engine::Between(1, kLast));
    field("wave_number", WaveNumber, Engine::AtLeast(1));
    field("wave_reward", WaveReward);
    field("is_boss_fled", IsBossFled);
  }
};

struct BattleState {
  EnemySaveData Enemy;
  StageSaveData Stage;
  std::vector<float> Modificators;  // values of the battle's HpBossDecreaseModificators
  std::int32_t FurthestBefore = 0;  // furthest stage of earlier runs; 0 in the first run

  void Describe(Engine::Fields& field) {
    field("enemy", Enemy);
    field("stage", Stage);
    field("modificators", Modificators);
    field("furthest_before", FurthestBefore, Engine::Between(0, StageSaveData::kLast));
  }
};

}  // namespace Quenvale::Emberfield::Model
