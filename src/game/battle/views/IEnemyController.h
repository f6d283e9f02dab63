#pragma once

#include "game/model/configuration/EnemyConfig.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {
struct HealthSaveData;
}

namespace Quenvale::Emberfield::ECS {

// The view of the enemy. Like all views, it can still be used until the end of the frame in which it is
// destroyed.
class IEnemyController : public Engine::Component {
 public:
  virtual const Model::EnemyViewData& ViewData() const = 0;
  virtual Engine::Vector3 Position() const = 0;  // in the world
  Engine::Vector3 TargetPosition() const { return Position() + ViewData().targetOffset; }

  virtual void UpdateHealth(const Model::HealthSaveData& health, bool isAnimated, bool isNewEnemy) = 0;
  virtual void PlayDamageTextEffect(double damage, bool isCritical, bool isCharged) = 0;
  // Returns the animation's seconds, or 0 without `isAwait`.
  virtual float PlayDeathAnimation(bool isAwait) = 0;
  virtual void Destroy() = 0;
};

}  // namespace Quenvale::Emberfield::ECS
