#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

class IFlyingBonusController : public Engine::Component {
 public:
  virtual void FlyToDestroyPoint() = 0;  // removes the bonus's entity when it arrives
  virtual void Destroy() = 0;            // hides the bonus until the next one comes
};

}  // namespace Quenvale::Emberfield::ECS
