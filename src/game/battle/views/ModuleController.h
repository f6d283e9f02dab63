#pragma once

#include "game/battle/views/AnimationController.h"
#include "game/battle/views/IModuleController.h"
#include "game/battle/views/PlayParticle.h"
#include "game/battle/views/SkeletalEffect.h"

namespace Quenvale::Emberfield::ECS {

// A machine in its place on the tower.
class ModuleController final : public IModuleController {
 public:
  void Init(const Model::ModuleViewData& newViewData);

  const Model::ModuleViewData& ViewData() const override { return *viewData; }
  float PlayAttackAnimation() override;
  void PlayShotEffects(Engine::Vector3 targetPosition) override;
  void Destroy() override { Engine::Destroy(Object()); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, skeleton); }

 private:
  Engine::Ref<Engine::SkeletonView> skeleton;
  AnimationController animationController;
  const Model::ModuleViewData* viewData = nullptr;  // owned by the settings
  std::string attackAnimation;
  // Effects at the muzzle. Both may be missing.
  Engine::Ref<PlayParticle> shotParticles;
  Engine::Ref<SkeletalEffect> skeletalEffect;
};

}  // namespace Quenvale::Emberfield::ECS
