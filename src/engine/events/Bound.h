#pragma once

#include <functional>
#include <utility>

#include "events/Lifetime.h"

namespace Engine {

// Wraps a callback, so that it does nothing once the lifetime of `owner` has ended:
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
