#pragma once

#include "game/battle/views/AnimationController.h"
#include "game/battle/views/ITapModuleController.h"

namespace Quenvale::Emberfield::ECS {

class TapModuleController final : public ITapModuleController {
 public:
  void Init(const Model::TapModuleViewData& newViewData);

  const Model::TapModuleViewData& ViewData() const override { return *viewData; }
  void PlayAttackAnimation() override { animationController.SetAnimation("attack", false); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, skeleton); }

 private:
  Engine::Ref<Engine::SkeletonView> skeleton;
  AnimationController animationController;
  const Model::TapModuleViewData* viewData = nullptr;  // owned by the settings
};

}  // namespace Quenvale::Emberfield::ECS
