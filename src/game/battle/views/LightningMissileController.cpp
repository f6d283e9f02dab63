#include "game/battle/views/LightningMissileController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<LightningMissileController> lightningMissileControllerType;

}  // namespace

void LightningMissileController::Describe(Engine::Fields& field) {
  MissileController::Describe(field);
  ENGINE_FIELDS(field, particles);
}

}  // namespace Quenvale::Emberfield::ECS
