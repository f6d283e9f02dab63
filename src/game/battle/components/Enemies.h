#pragma once

#include "scene/Ref.h"

namespace Quenvale::Emberfield::Model {
struct EnemySaveData;
struct HealthSaveData;
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::ECS {

class IEnemyController;

// At most one enemy isn't marked with Destroy. Data belongs to the BattleManager, and stays valid.
struct Enemy {
  Engine::Ref<IEnemyController> Provider;
  Model::EnemySaveData* Data = nullptr;
};

// Gone as soon as the enemy is killed.
struct Health {
  Model::HealthSaveData* Data = nullptr;
};

struct AnimMultiplier {
  float Multiplier = 0;  // how fast the enemy dies
};

struct DeathAnimation {
  float Time = 0;  // seconds until the entity is to be destroyed
};

// Removes an enemy or a flying bonus, with its view, at the end of the frame.
struct Destroy {};

}  // namespace Quenvale::Emberfield::ECS
