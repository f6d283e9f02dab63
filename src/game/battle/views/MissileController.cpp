#include "game/battle/views/MissileController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<MissileController> missileControllerType;

constexpr float kChargedMissileScale = 2;

}  // namespace

void MissileController::Init(const Engine::SpriteHandle& sprite,
                             Model::MissileTrajectoryType newTrajectoryType, bool isCharged) {
  trajectoryType = newTrajectoryType;
  if (spriteRenderer) {
    spriteRenderer->SetSprite(sprite);
    spriteRenderer->SetEnabled(true);
  }
  if (isCharged) Object().GetTransform().SetLocalScale(kChargedMissileScale);
}

void MissileController::Stopped() {
  if (spriteRenderer) spriteRenderer->SetEnabled(false);
}

}  // namespace Quenvale::Emberfield::ECS
