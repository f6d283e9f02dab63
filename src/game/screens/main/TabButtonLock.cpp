/*
 * Switches a button between its locked and open looks. The active flag of the lock picture is also
 * the stored state: SetLock writes it, and a press reads it to decide whether the hint is shown.
 */
#include "game/screens/main/TabButtonLock.h"

#include "game/model/IGameMediator.h"
#include "game/model/alerts/Hint.h"
#include "game/model/tutorial/TutorialManager.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Main {
namespace {

const Engine::ComponentType<TabButtonLock> tabButtonLockType;

constexpr float kLockedAlpha = 0.4f;

}  // namespace

void TabButtonLock::SetLock(bool setLock, bool ignoreTutorial, std::string whatOpensIt) {
  // Once the tutorial is complete, a request to lock turns into an unlock, unless ignoreTutorial
  // is true.
  if (!ignoreTutorial && TheGame().TutorialManager().State().IsComplete) setLock = false;
  hint = std::move(whatOpensIt);
  locked->SetActive(setLock);
  if (canvasGroup) canvasGroup->SetAlpha(setLock ? kLockedAlpha : 1);
  for (const auto& object : objectsToHideWhenLocked) object->SetActive(!setLock);
  tapHandler->SetInteractable(!setLock);
}

void TabButtonLock::OnPointerClick(const Engine::PointerEvent&) {
  if (locked->ActiveSelf()) ShowHint(hint);
}

void TabButtonLock::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, canvasGroup, locked, tapHandler, objectsToHideWhenLocked);
}

}  // namespace Quenvale::Emberfield::UI::Main
