#pragma once

#include <functional>
#include <utility>

#include "events/Lifetime.h"

namespace Engine {

// A callback for others to keep: it does nothing once its owner is destroyed.
//
//   files.Load(name, Engine::Bound(*this, [this](const Json& answer) { Show(answer); }));
template <class Owner, class Callable>
auto Bound(const Owner& owner, Callable callable) {
  return [watch = owner.lifetime.GetWatch(),
          callable = std::move(callable)]<class... Args>(Args&&... args) mutable
    requires std::invocable<Callable&, Args...>
  {
    if (watch.Alive()) std::invoke(callable, std::forward<Args>(args)...);
  };
}

}  // namespace Engine
