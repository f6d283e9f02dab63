#include "scene/Component.h"

#include "application/Application.h"
#include "application/Log.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"

namespace Engine {

void Component::SetEnabled(bool newEnabled) {
  if (enabled == newEnabled) return;
  enabled = newEnabled;
  if (!object) return;
  object->MarkListsChanged();
  UpdateRunning();
}

void Component::MarkTreeChanged() const {
  if (object) object->MarkTreeChanged();
}

void Component::UpdateRunning() {
  const bool shouldRun = enabled && created && object->IsActive() && lifetime.Alive();
  if (running == shouldRun) return;
  running = shouldRun;
  if (!running) return Guarded("OnDisabled", [&] { OnDisabled(); });
  if (!started) The<Scenes>().waitingForStart.push_back(this);
  Guarded("OnEnabled", [&] { OnEnabled(); });
}

Routine Component::Run(Task<> task) {
  Routine routine = routines.Start(std::move(task));
  // The task may have deactivated its object before its first wait.
  if (!object->IsActive() || IsDestroyed()) routine.Stop();
  return routine;
}

void Component::End() {
  lifetime.End();
  routines.StopAll();
}

void Component::StopRoutines() {
  routines.StopAll();
}

}  // namespace Engine
