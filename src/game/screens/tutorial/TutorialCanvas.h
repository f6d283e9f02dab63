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

  // The button that the player should tap; may be null. `blocked`: the tutorial has blocked the whole screen.
  virtual void SetTarget(Engine::Ref<TapHandler> newTarget, bool blocked) = 0;

  // Null if there is no button to point at.
  virtual const TapHandler* Target() const { return nullptr; }

  // Whether the canvas would catch taps on enemies. If so, it waits until the player has stopped tapping.
  virtual bool NeedsCalm() const { return false; }

 protected:
  static void ApplyStep();  // ends the step and removes this canvas
};

}  // namespace Quenvale::Emberfield::UI::Tutorial
