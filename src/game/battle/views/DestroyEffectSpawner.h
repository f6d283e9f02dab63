#pragma once

#include "scene/Component.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::ECS {

// Shows the Destroy booster, which kills the enemy when its effect strikes.
class DestroyEffectSpawner final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, effect); }

 protected:
  void OnStart() override;

 private:
  Engine::Task<> Strike();

  Engine::Template effect;
};

}  // namespace Quenvale::Emberfield::ECS
