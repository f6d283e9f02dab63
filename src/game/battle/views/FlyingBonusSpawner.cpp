#include "game/battle/views/FlyingBonusSpawner.h"

#include "application/Application.h"
#include "application/Random.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<FlyingBonusSpawner> flyingBonusSpawnerType;

}  // namespace

IFlyingBonusController& FlyingBonusSpawner::Spawn(Engine::World& world) {
  if (!controllerInstance) {
    controllerInstance = bonusTemplate.Create(Object()).Get<FlyingBonusController>();
  } else {
    controllerInstance->Object().SetActive(true);
    controllerInstance->Restart();
  }

  const Engine::Vector3 start = DrawSpawnPoint()->GetTransform().Position();
  const auto& despawnPoint = DrawSpawnPoint();
  lastBonusType = lastBonusType == FlyingBonusType::Free ? FlyingBonusType::Ads : FlyingBonusType::Free;
  controllerInstance->Init({leftBorder, rightBorder, despawnPoint, height}, world, lastBonusType);
  controllerInstance->Object().GetTransform().SetPosition(start);
  return *controllerInstance;
}

const Engine::Ref<Engine::SceneObject>& FlyingBonusSpawner::DrawSpawnPoint() const {
  const int number = Engine::The<Engine::Random>().Whole(0, static_cast<int>(spawnPoints.size()));
  return spawnPoints.at(static_cast<std::size_t>(number));
}

void FlyingBonusSpawner::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, spawnPoints, leftBorder, rightBorder, height);
  field("template", bonusTemplate);
}

}  // namespace Quenvale::Emberfield::ECS
