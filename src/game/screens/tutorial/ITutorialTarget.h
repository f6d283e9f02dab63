#pragma once

#include "game/input/TapHandler.h"
#include "game/model/configuration/TutorialConfig.h"

namespace Quenvale::Emberfield::UI::Tutorial {

// A screen on which the tutorial can point at something.
class ITutorialTarget {
 public:
  virtual ~ITutorialTarget() = default;
  // The button that the player should tap; may be null.
  virtual Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) = 0;
};

// Where the player taps enemies.
Engine::Ref<TapHandler> BattleTapTarget();

}  // namespace Quenvale::Emberfield::UI::Tutorial
