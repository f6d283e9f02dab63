#pragma once

#include "scene/Component.h"

namespace Quenvale::Clans {

// A part of a panel that fades in and out, such as the loader. Its object is inactive in the template and has
// a CanvasGroup.
class LandingBaseController : public Engine::Component {
 public:
  virtual void RunShowTransition();
  virtual void RunHideTransition();
  bool Showed() const { return showed; }

 private:
  bool showed = false;
};

}  // namespace Quenvale::Clans
