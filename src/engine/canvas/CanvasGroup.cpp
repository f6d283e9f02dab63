#include "canvas/CanvasGroup.h"

#include "application/Application.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {
const ComponentType<CanvasGroup> canvasGroupType;

struct Locks {
  int count = 0;
};

}  // namespace

void CanvasGroup::SetInteractable(bool value) {
  interactable = value;
  CountLock();
}

bool CanvasGroup::IsAnyLocking() {
  return The<Locks>().count > 0;
}

void CanvasGroup::CountLock() {
  const bool locks = IsRunning() && !interactable;
  if (locks == isCounted) return;
  isCounted = locks;
  The<Locks>().count += locks ? 1 : -1;
}

void CanvasGroup::Describe(Fields& field) {
  ENGINE_FIELDS(field, alpha, interactable, catchesInput, ignoresGroupsAbove);
  CountLock();
}

CanvasGroup::Effect CanvasGroup::AddTo(Effect above) const {
  if (ignoresGroupsAbove) above = {};
  return {above.alpha * alpha, above.interactable && interactable, above.catchesInput && catchesInput};
}

CanvasGroup::Effect CanvasGroup::On(const SceneObject& object) {
  const SceneObject* parent = object.Parent();
  Effect effect = parent ? On(*parent) : Effect{};
  for (const auto& component : object.Components()) {
    const auto* group = dynamic_cast<const CanvasGroup*>(component.get());
    if (group && group->Enabled() && !group->IsDestroyed()) effect = group->AddTo(effect);
  }
  return effect;
}

}  // namespace Engine
