#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

// An effect that plays once and then removes itself.
class ITapController : public Engine::Component {
 public:
  virtual float Duration() const = 0;  // seconds
};

}  // namespace Quenvale::Emberfield::ECS
