#include "game/screens/shell/TabButtonLock.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Main {
namespace {

const Engine::ComponentType<TabButtonLock> type;

constexpr float kLockedAlpha = 0.4f;

}  // namespace

void TabButtonLock::OnCreated() {
  if (leadsNowhere) Show(true);
}

// There is no tutorial yet that could be complete.
void TabButtonLock::SetLock(bool setLock, bool) {
  Show(setLock || leadsNowhere);
}

void TabButtonLock::Show(bool isLocked) {
  locked->SetActive(isLocked);
  if (canvasGroup) canvasGroup->SetAlpha(isLocked ? kLockedAlpha : 1);
  for (const auto& object : objectsToHideWhenLocked) object->SetActive(!isLocked);
  tapHandler->SetInteractable(!isLocked);
}

void TabButtonLock::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, canvasGroup, locked, tapHandler, objectsToHideWhenLocked, leadsNowhere);
}

}  // namespace Quenvale::Emberfield::UI::Main
