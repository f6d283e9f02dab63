#pragma once

#include "game/model/configuration/ModuleViewData.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

class IModuleController : public Engine::Component {
 public:
  virtual const Model::ModuleViewData& ViewData() const = 0;
  virtual float PlayAttackAnimation() = 0;  // returns its length in seconds
  virtual void PlayShotEffects(Engine::Vector3 targetPosition) = 0;
  virtual void Destroy() = 0;
};

}  // namespace Quenvale::Emberfield::ECS
