#include "game/battle/views/ModuleController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<ModuleController> moduleControllerType;

}  // namespace

void ModuleController::Init(const Model::ModuleViewData& newViewData) {
  viewData = &newViewData;
  animationController.Init(*skeleton, "default", newViewData.skeletonAsset);
  attackAnimation = animationController.HasAnimation("attack") ? "attack" : "attack_common";

  const Model::EffectsData& effects = newViewData.shotParticles;
  const auto createAtMuzzle = [&](const Engine::Template& effect) -> Engine::SceneObject& {
    Engine::SceneObject& made = effect.Create(Object());
    made.GetTransform().SetLocalPosition(effects.offset);
    return made;
  };
  if (effects.particlesTemplate)
    shotParticles = createAtMuzzle(effects.particlesTemplate).Get<PlayParticle>();
  if (effects.skeletalTemplate)
    skeletalEffect = createAtMuzzle(effects.skeletalTemplate).Get<SkeletalEffect>();
}

float ModuleController::PlayAttackAnimation() {
  animationController.SetAnimation(attackAnimation, false);
  return animationController.GetAnimationTime(attackAnimation);
}

void ModuleController::PlayShotEffects(Engine::Vector3 targetPosition) {
  if (shotParticles) shotParticles->Play(0);
  if (skeletalEffect) skeletalEffect->Play(targetPosition);
}

}  // namespace Quenvale::Emberfield::ECS
