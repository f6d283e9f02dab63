#pragma once

#include "game/battle/views/IMissileController.h"
#include "game/model/configuration/MissileViewData.h"
#include "pictures/SpriteView.h"

namespace Quenvale::Emberfield::ECS {

// How a missile looks: here a picture that vanishes when it hits. The battle moves and turns it.
class MissileController : public IMissileController {
 public:
  virtual void Init(const Engine::SpriteHandle& sprite, Model::MissileTrajectoryType newTrajectoryType,
                    bool isCharged);
  virtual void Play() {}
  virtual void Stopped();  // hides the missile, but not what it leaves behind
  void Destroy() override { Engine::Destroy(Object()); }
  virtual void SetAnimationSpeed(float) {}  // a factor of the usual speed
  void PlayEndAnimations() override {}

  Model::MissileTrajectoryType TrajectoryType() const { return trajectoryType; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, spriteRenderer); }

 private:
  Engine::OptionalRef<Engine::SpriteView> spriteRenderer;
  Model::MissileTrajectoryType trajectoryType{};
};

}  // namespace Quenvale::Emberfield::ECS
