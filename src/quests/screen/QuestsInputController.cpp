#include "quests/screen/QuestsInputController.h"

#include <utility>

#include "application/Application.h"
#include "input/Input.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestsInputController> questsInputControllerType;

}  // namespace

void QuestsInputController::LockInput() {
  inputLocked = true;
  if (!std::exchange(wasInputLocked, true)) OnInputLocked.Raise();
}

void QuestsInputController::UnlockInput() {
  wasInputLocked = inputLocked = false;
  OnInputUnlocked.Raise();
}

void QuestsInputController::UnlockInputPost() {
  waitingPostUnlocking = false;
  OnInputUnlockedPost.Raise();
}

void QuestsInputController::OnLateFrame() {
  const bool isTouched = Engine::The<Engine::Input>().IsHeld();
  const bool wasTouchedBefore = std::exchange(wasTouched, isTouched);
  if (waitingPostUnlocking && !isTouched) UnlockInputPost();
  const bool isLockedNow = std::exchange(inputLocked, false);
  const bool hasTouchBegun = isTouched && !wasTouchedBefore;
  if (!wasInputLocked || !hasTouchBegun || isLockedNow) return;
  waitingPostUnlocking = true;
  UnlockInput();
}

}  // namespace Quenvale::GameCore::Features::Quests
