#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

class IFlyingBonusController : public Engine::Component {
 public:
  virtual void FlyToDestroyPoint() = 0;  // removes its entity if it is there
  virtual void Destroy() = 0;            // hides it until the next one comes
};

}  // namespace Quenvale::Emberfield::ECS
