#include "core/injection/ComponentInjector.h"

#include "core/injection/DInjector.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {

// Created early: an injector can't fill a container that was created before it.
const Engine::ComponentType<ComponentInjector> componentInjectorType(-100);

}  // namespace

void ComponentInjector::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, behaviours, scriptables, injectTag);
}

void ComponentInjector::OnCreated() {
  DInjector::OnRootCreated().Add(*this, &ComponentInjector::Fill);
}

void ComponentInjector::Fill(CompositionRoot& root) {
  if (root.Tag() != injectTag) return;
  for (const auto& behaviour : behaviours) root.AddByOwnType(behaviour.Find());
  for (const auto& scriptable : scriptables) root.AddByOwnType(scriptable.Find());
}

}  // namespace Quenvale::GameCore
