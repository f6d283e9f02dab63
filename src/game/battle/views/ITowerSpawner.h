#pragma once

#include <cstdint>

#include "game/battle/views/IModuleController.h"
#include "game/battle/views/ITapModuleController.h"
#include "game/battle/views/ITowerController.h"
#include "game/battle/views/ITowerUnitController.h"

namespace Quenvale::Emberfield::Model {
struct TowerUnitSaveData;
}

namespace Quenvale::Emberfield::ECS {

// Creates the tower and what stands on it. Without a `slotBone`, a module or hero goes to the root of the
// scene.
class ITowerSpawner : public Engine::Component {
 public:
  virtual ITowerController& SpawnTower() = 0;
  virtual ITapModuleController& SpawnTapModule(std::int32_t id, Engine::SceneObject* slotBone) = 0;
  virtual IModuleController& SpawnModule(std::int32_t id, Engine::SceneObject* slotBone) = 0;
  virtual ITowerUnitController& SpawnUnit(const Model::TowerUnitSaveData& unit,
                                          Engine::SceneObject* slotBone) = 0;
};

}  // namespace Quenvale::Emberfield::ECS
