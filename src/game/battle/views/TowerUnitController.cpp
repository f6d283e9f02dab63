#include "game/battle/views/TowerUnitController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<TowerUnitController> towerUnitControllerType;

}  // namespace

void TowerUnitController::Init(const Engine::SkeletonHandle& skeletonData, const std::string& skin,
                               const Model::MissileViewData& newMissile) {
  missileViewData = &newMissile;
  animationController.Init(*skeleton, skin, skeletonData);
}

float TowerUnitController::PlayAttackAnimation() {
  const char* attack = animationController.HasAnimation("attack") ? "attack" : "skill";
  animationController.SetAnimation(attack, false);
  return animationController.GetAnimationTime(attack);
}

void TowerUnitController::UpdateView(const std::string& skin, const Model::SkeletonReference& skeletonData,
                                     const Model::MissileViewData* newMissile) {
  if (newMissile) missileViewData = newMissile;
  animationController.UpdateView(skin, skeletonData);
}

}  // namespace Quenvale::Emberfield::ECS
