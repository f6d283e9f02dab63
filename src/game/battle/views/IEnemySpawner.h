#pragma once

#include <cstdint>

#include "game/battle/views/IEnemyController.h"

namespace Quenvale::Emberfield::ECS {

// Creates enemies, and stands where ordinary ones do.
class IEnemySpawner : public Engine::Component {
 public:
  // The new enemy takes the place of the last one.
  virtual IEnemyController& GetEnemy(Model::HealthSaveData& health, std::int32_t id) = 0;
};

}  // namespace Quenvale::Emberfield::ECS
