#pragma once

#include "game/battle/views/IMissileController.h"
#include "game/battle/views/ITapController.h"
#include "game/model/configuration/MissileViewData.h"

namespace Quenvale::Emberfield::ECS {

class IMissileSpawner : public Engine::Component {
 public:
  virtual IMissileController& Spawn(const Model::MissileViewData& viewData, bool isCharged) = 0;
  virtual ITapController& SpawnTap(const Engine::Template& tapEffect) = 0;
  virtual ITapController& SpawnEffectAbility(const Engine::Template& effect, Engine::Vector3 position) = 0;
};

}  // namespace Quenvale::Emberfield::ECS
