#pragma once

#include <algorithm>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include "application/Log.h"
#include "scene/SceneObject.h"

namespace Engine {

// Components that take part in a press, a drag or the edit of a text. They get its last event even if they
// were switched off before, but not if they were destroyed.
using Handlers = std::vector<Ref<Component>>;

// All running components with one of these interfaces, on the nearest object that has any, from `object`
// upwards.
template <class... Handler>
Handlers FindHandlers(const SceneObject* object) {
  Handlers found;
  for (; object && found.empty(); object = object->Parent()) {
    for (const auto& component : object->Components()) {
      if (!component->IsRunning() || component->IsDestroyed()) continue;
      if ((dynamic_cast<Handler*>(component.get()) || ...)) found.emplace_back(*component);
    }
  }
  return found;
}

// Errors are logged, so that other components still get the event.
template <class Handler, class... Args>
void Tell(Component& component, void (Handler::*call)(Args...), const std::type_identity_t<Args>&... args) {
  auto* handler = dynamic_cast<Handler*>(&component);
  if (!handler) return;
  const Ref<Component> told(component);
  try {
    (handler->*call)(args...);
  } catch (...) {
    Log::CaughtError("input to \"" + told->Object().Path() + "\"");
  }
}

template <class Handler, class... Args>
void TellRunning(const Handlers& handlers, void (Handler::*call)(Args...),
                 const std::type_identity_t<Args>&... args) {
  for (const auto& component : handlers) {
    if (component && component->IsRunning()) Tell(*component, call, args...);
  }
}

// Empties the list, and sends its components their last event.
template <class Handler, class... Args>
void TellEnd(Handlers& handlers, void (Handler::*call)(Args...), const std::type_identity_t<Args>&... args) {
  const Handlers ending = std::exchange(handlers, {});
  for (const auto& component : ending) {
    if (component) Tell(*component, call, args...);
  }
}

// Like TellEnd, but only for components that were switched off.
template <class Handler, class... Args>
void TellEndToStopped(Handlers& handlers, void (Handler::*call)(Args...),
                      const std::type_identity_t<Args>&... args) {
  const auto runs = [](const Ref<Component>& component) { return component && component->IsRunning(); };
  const auto firstStopped = std::stable_partition(handlers.begin(), handlers.end(), runs);
  if (firstStopped == handlers.end()) return;
  Handlers stopped(firstStopped, handlers.end());
  handlers.erase(firstStopped, handlers.end());
  TellEnd(stopped, call, args...);
}

}  // namespace Engine
