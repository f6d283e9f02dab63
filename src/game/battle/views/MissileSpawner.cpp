#include "game/battle/views/MissileSpawner.h"

#include "game/battle/views/MissileController.h"
#include "game/battle/views/TapController.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<MissileSpawner> missileSpawnerType;

}  // namespace

IMissileController& MissileSpawner::Spawn(const Model::MissileViewData& viewData, bool isCharged) {
  auto& missile = viewData.missileTemplate.Create(Object()).Get<MissileController>();
  missile.Init(viewData.sprite, viewData.trajectoryType, isCharged);
  missile.Play();
  return missile;
}

ITapController& MissileSpawner::SpawnTap(const Engine::Template& tapEffect) {
  auto& effect = tapEffect.Create(Object()).Get<TapController>();
  effect.Play();
  return effect;
}

ITapController& MissileSpawner::SpawnEffectAbility(const Engine::Template& effect, Engine::Vector3 position) {
  ITapController& made = SpawnTap(effect);
  made.Object().GetTransform().SetPosition(position);
  return made;
}

}  // namespace Quenvale::Emberfield::ECS
