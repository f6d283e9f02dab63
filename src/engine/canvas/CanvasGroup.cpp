#include "canvas/CanvasGroup.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {
const ComponentType<CanvasGroup> canvasGroupType;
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
