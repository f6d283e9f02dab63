#pragma once

#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Quests {

// After something was opened on the quests screen, the next touch closes it. This component on the screen's
// root reports that touch.
class QuestsInputController final : public Engine::Component {
 public:
  Engine::Event<> OnInputLocked;
  Engine::Event<> OnInputUnlocked;      // a new touch has begun
  Engine::Event<> OnInputUnlockedPost;  // this touch has ended

  // Call LockInput when something opens, and in each frame whose touch shall not close it.
  void LockInput();
  void UnlockInput();
  void UnlockInputPost();

 private:
  void OnLateFrame() override;

  bool wasInputLocked = false;
  bool inputLocked = false;  // in this frame
  bool waitingPostUnlocking = false;
};

}  // namespace Quenvale::GameCore::Features::Quests
