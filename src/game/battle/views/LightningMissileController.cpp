#include "game/battle/views/LightningMissileController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::Battle {
namespace {

const Engine::ComponentType<LightningMissileController> type;

}  // namespace

void LightningMissileController::Describe(Engine::Fields& field) {
  MissileController::Describe(field);
  field("particles", particles);
}

}  // namespace Quenvale::Emberfield::Battle
