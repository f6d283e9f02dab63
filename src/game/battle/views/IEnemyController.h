#pragma once

#include "game/model/configuration/EnemyConfig.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {
struct HealthSaveData;
}

namespace Quenvale::Emberfield::ECS {

// The enemy as the battle's rules see it. Like all views it can still be asked until the end of the frame in
// which it is destroyed.
class IEnemyController : public Engine::Component {
 public:
  virtual const Model::EnemyViewData& ViewData() const = 0;
  virtual Engine::Vector3 Position() const = 0;  // in the world
  Engine::Vector3 TargetPosition() const { return Position() + ViewData().targetOffset; }

  virtual void UpdateHealth(const Model::HealthSaveData& health, bool isAnimated, bool isNewEnemy) = 0;
  virtual void PlayDamageTextEffect(double damage, bool isCritical, bool isCharged) = 0;
  // If asked to wait, gives the seconds that it takes.
  virtual float PlayDeathAnimation(bool isAwait) = 0;
  virtual void Destroy() = 0;
};

}  // namespace Quenvale::Emberfield::ECS
