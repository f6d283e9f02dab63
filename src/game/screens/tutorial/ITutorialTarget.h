#pragma once

#include "game/input/TapHandler.h"
#include "game/model/configuration/TutorialConfig.h"

namespace Quenvale::Emberfield::UI::Tutorial {

// A screen on which the tutorial can point at something.
class ITutorialTarget {
 public:
  virtual ~ITutorialTarget() = default;
  // What the player should tap; may be none.
  virtual Engine::Ref<TapHandler> GetTriggerTarget(Model::TutorialTriggerKey key) = 0;
};

// Where he taps the enemy.
Engine::Ref<TapHandler> BattleTapTarget();

}  // namespace Quenvale::Emberfield::UI::Tutorial
