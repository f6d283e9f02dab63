#pragma once

#include "game/battle/views/IMissileSpawner.h"

namespace Quenvale::Emberfield::ECS {

class MissileSpawner final : public IMissileSpawner {
 public:
  IMissileController& Spawn(const Model::MissileViewData& viewData, bool isCharged) override;
  ITapController& SpawnTap(const Engine::Template& tapEffect) override;
  ITapController& SpawnEffectAbility(const Engine::Template& effect, Engine::Vector3 position) override;
};

}  // namespace Quenvale::Emberfield::ECS
