#pragma once

#include "game/input/TapHandler.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Tutorial {

// What the player sees of a step of the tutorial. It stands on the root of the step's template, which fills
// the screen, and is active while the step runs and its screen is on top.
class TutorialCanvas : public Engine::Component {
 public:
  bool IsActive() const { return Object().ActiveSelf(); }
  void SetActive(bool active) { Object().SetActive(active); }

  // What the player should tap; may be none. A blocked one can't be reached, because the tutorial has blocked
  // the whole screen.
  virtual void SetTarget(Engine::Ref<TapHandler> newTarget, bool blocked) = 0;

  // None without a button to point at.
  virtual const TapHandler* Target() const { return nullptr; }

  // Whether it takes the taps that are meant for the enemies, and so waits until there are none.
  virtual bool NeedsCalm() const { return false; }

 protected:
  static void ApplyStep();  // the player has done it: this canvas goes
};

}  // namespace Quenvale::Emberfield::UI::Tutorial
