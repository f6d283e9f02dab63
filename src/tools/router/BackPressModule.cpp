/*
 * Turns the back key into an event. A behaviour on a persistent scene object polls the input each
 * frame and, while it is on, notifies its subscribers; the module creates, switches and destroys
 * it.
 */
#include "tools/router/BackPressModule.h"

#include "application/Application.h"
#include "input/Input.h"
#include "libs/ui/PersistentObjectUtils.h"
#include "scene/Scenes.h"

namespace ToolsCollection::Router {

void BackPressBehaviour::OnFrame() {
  if (state && Engine::The<Engine::Input>().BackPressed()) onBackPress.OnNext();
}

BackPressModule::BackPressModule() {
  Engine::SceneObject& eventObject = Engine::The<Engine::Scenes>().Active().AddObject("BackPressModule");
  eventBehaviour = eventObject.Add<BackPressBehaviour>();
  Quenvale::GameCore::PersistentObjectUtils::MarkPersistent(eventObject);
}

void BackPressModule::SetActive(bool state) {
  if (eventBehaviour) eventBehaviour->SetActive(state);
}

void BackPressModule::Dispose() {
  if (eventBehaviour) Engine::Destroy(eventBehaviour->Object());
}

std::shared_ptr<void> BackPressModule::Pause() {
  if (auto present = pause.lock()) return present;
  // Captured before SetActive(false), so wasOn is the state to return to. The lambda uses its own
  // reference to the behaviour, not the module.
  const auto restore = [behaviour = eventBehaviour, wasOn = IsOn()](void*) {
    if (behaviour) behaviour->SetActive(wasOn);
  };
  // Owns nothing: the deleter only restores the state when the last holder lets go. Overlapping
  // calls share this pointer through the weak one, so a second call can't record the paused state
  // as the former one.
  const std::shared_ptr<void> begun(this, restore);
  SetActive(false);
  pause = begun;
  return begun;
}

}  // namespace ToolsCollection::Router
