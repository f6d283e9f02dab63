#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

class IMissileController : public Engine::Component {
 public:
  virtual void PlayEndAnimations() = 0;
  virtual void Destroy() = 0;  // may wait for effects that still play
};

}  // namespace Quenvale::Emberfield::ECS
