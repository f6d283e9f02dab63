#pragma once

#include "scene/Component.h"

namespace Quenvale::Clans {

// A part of the landing that comes and goes: what covers its middle, and the camp of who has no clan. Its
// template is switched off, with a CanvasGroup beside it.
class LandingBaseController : public Engine::Component {
 public:
  virtual void RunShowTransition();
  virtual void RunHideTransition();
  bool Showed() const { return showed; }

 private:
  bool showed = false;
};

}  // namespace Quenvale::Clans
