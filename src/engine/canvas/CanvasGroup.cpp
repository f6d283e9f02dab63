#include "canvas/CanvasGroup.h"

#include "application/Application.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"

namespace Engine {
namespace {

const ComponentType<CanvasGroup> canvasGroupType;

struct LockChanges {
  std::uint64_t count = 0;
};

}  // namespace

void CanvasGroup::SetInteractable(bool value) {
  if (interactable == value) return;
  interactable = value;
  ++The<LockChanges>().count;
}

void CanvasGroup::OnEnabled() {
  ++The<LockChanges>().count;
}

void CanvasGroup::OnDisabled() {
  ++The<LockChanges>().count;
}

std::uint64_t CanvasGroup::LockRevision() {
  return The<LockChanges>().count + The<Scenes>().Moves();
}

void CanvasGroup::Describe(Fields& field) {
  ENGINE_FIELDS(field, alpha, interactable, catchesInput, ignoresGroupsAbove);
}

CanvasGroup::Effect CanvasGroup::AddTo(Effect above) const {
  if (ignoresGroupsAbove) above = {};
  return {above.alpha * alpha, above.interactable && interactable, above.catchesInput && catchesInput};
}

CanvasGroup::Effect CanvasGroup::On(const SceneObject& object) {
  const SceneObject* parent = object.Parent();
  Effect effect = parent ? On(*parent) : Effect{};
  for (const auto& component : object.Components()) {
    const auto* group = component->As<CanvasGroup>();
    if (group && group->Enabled() && !group->IsDestroyed()) effect = group->AddTo(effect);
  }
  return effect;
}

}  // namespace Engine
