#pragma once

#include "game/battle/views/AnimationController.h"
#include "game/battle/views/ITowerUnitController.h"

namespace Quenvale::Emberfield::ECS {

// A hero in his place on the tower.
class TowerUnitController final : public ITowerUnitController {
 public:
  // The missile belongs to the settings, which last as long as the game.
  void Init(const Engine::SkeletonHandle& skeletonData, const std::string& skin,
            const Model::MissileViewData& newMissile);

  const Model::MissileViewData& MissileViewData() const override { return *missileViewData; }
  float PlayAttackAnimation() override;
  void UpdateView(const std::string& skin, const Model::SkeletonReference& skeletonData,
                  const Model::MissileViewData* newMissile) override;
  void Destroy() override { Engine::Destroy(Object()); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, skeleton); }

 private:
  Engine::Ref<Engine::SkeletonView> skeleton;
  AnimationController animationController;
  const Model::MissileViewData* missileViewData = nullptr;
};

}  // namespace Quenvale::Emberfield::ECS
