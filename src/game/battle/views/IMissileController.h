#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

class IMissileController : public Engine::Component {
 public:
  virtual void PlayEndAnimations() = 0;
  virtual void Destroy() = 0;  // what still plays may linger
};

}  // namespace Quenvale::Emberfield::ECS
