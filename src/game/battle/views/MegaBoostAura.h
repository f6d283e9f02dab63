#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::ECS {

class MegaBoostAura final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, aura); }

 protected:
  void OnStart() override;

 private:
  Engine::Ref<Engine::SceneObject> aura;
};

}  // namespace Quenvale::Emberfield::ECS
