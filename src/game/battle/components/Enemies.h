#pragma once

#include "scene/Ref.h"

namespace Quenvale::Emberfield::Model {
struct EnemySaveData;
struct HealthSaveData;
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::ECS {

class IEnemyController;

// There is one at a time. The records are those of the battle manager, which keeps them in their place.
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

// Removes the entity and its view at the end of the frame.
struct Destroy {};

}  // namespace Quenvale::Emberfield::ECS
