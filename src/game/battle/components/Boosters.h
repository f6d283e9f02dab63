#pragma once

#include <memory>

namespace Quenvale::Emberfield::Model {
struct BoosterSaveData;
struct MegaBoostState;
struct StoreItemState;
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::ECS {

// A running booster. Its manager forgets its record one frame before the battle does, when the player
// prestiges, so both own it.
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

// Runs down the state of its manager, which keeps it in its place.
struct MegaBoost {
  Model::MegaBoostState* Data = nullptr;
};

struct StoreItemComponent {
  Model::StoreItemState* Data = nullptr;
};

}  // namespace Quenvale::Emberfield::ECS
