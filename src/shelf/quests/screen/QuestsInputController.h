#pragma once

#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Quests {

// Knows when the player touches the quests screen again after something on it was opened, so that the next
// touch can close it. The screen has one of them on its root.
class QuestsInputController final : public Engine::Component {
 public:
  Engine::Event<> OnInputLocked;
  Engine::Event<> OnInputUnlocked;      // a new touch has begun
  Engine::Event<> OnInputUnlockedPost;  // it has ended

  // Holds until a touch begins in a frame in which nobody locks.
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
