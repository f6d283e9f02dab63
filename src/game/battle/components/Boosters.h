#pragma once

#include <memory>

namespace Quenvale::Emberfield::Model {
struct BoosterSaveData;
struct MegaBoostState;
struct StoreItemState;
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::ECS {

// A running booster. Data is shared, because a prestige clears the BoostersManager first.
struct Booster {
  std::shared_ptr<Model::BoosterSaveData> Data;
};

struct AutoTap {
  float Time = 0;  // since the last tap
  float Period = 0;
};

struct BattleTimeFactor {
  float Factor = 0;
};

struct GoldIncresase {
  float Percentage = 0;  // a factor of the gold that the battle pays
  float Time = 0;
};

// The running mega boost. Data belongs to the MegaBoostManager, and stays valid.
struct MegaBoost {
  Model::MegaBoostState* Data = nullptr;
};

struct StoreItemComponent {
  Model::StoreItemState* Data = nullptr;
};

}  // namespace Quenvale::Emberfield::ECS
