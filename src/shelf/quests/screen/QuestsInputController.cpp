/*
 * Keeps input locked for as long as LockInput is called anew in each frame. After a frame without
 * that call, the lock lasts until a touch begins; then UnlockInput runs, and UnlockInputPost
 * follows once nothing is held.
 */
#include "shelf/quests/screen/QuestsInputController.h"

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
  waitingPostUnlocking = true;
  OnInputUnlocked.Raise();
}

void QuestsInputController::UnlockInputPost() {
  waitingPostUnlocking = false;
  OnInputUnlockedPost.Raise();
}

void QuestsInputController::OnLateFrame() {
  const auto& input = Engine::The<Engine::Input>();
  // Checked before the unlocking below, so the two events never come from the same pass.
  if (waitingPostUnlocking && !input.IsHeld()) UnlockInputPost();
  const bool isLockedNow = std::exchange(inputLocked, false);
  if (wasInputLocked && input.HasTouchBegun() && !isLockedNow) UnlockInput();
}

}  // namespace Quenvale::GameCore::Features::Quests
