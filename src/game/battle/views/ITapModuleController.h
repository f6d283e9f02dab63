#pragma once

#include "game/model/configuration/ModuleViewData.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

class ITapModuleController : public Engine::Component {
 public:
  virtual const Model::TapModuleViewData& ViewData() const = 0;
  virtual void PlayAttackAnimation() = 0;
};

}  // namespace Quenvale::Emberfield::ECS
