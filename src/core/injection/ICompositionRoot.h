#pragma once

#include <optional>
#include <string>
#include <type_traits>
#include <typeindex>
#include <typeinfo>

#include "scene/Component.h"

namespace Quenvale::GameCore {

// Holds one shared object of each type, but doesn't own it. A scene component, or any object with a lifetime,
// is no longer handed out once it is destroyed.
class ICompositionRoot {
 public:
  virtual ~ICompositionRoot() = default;

  virtual const std::string& Tag() const = 0;

  // Replaces an earlier object of the same type. Ignores null.
  template <class T>
  void Add(T* object) {
    if (object) Store(typeid(T), {object, WatchOf(object)});
  }
  // Like Add, but under the object's own type, even if the pointer has another one.
  template <class T>
  void AddByOwnType(T* object) {
    if (object) Store(typeid(*object), {dynamic_cast<void*>(object), WatchOf(object)});
  }

  // Null if there is no T.
  template <class T>
  T* Get() const {
    return static_cast<T*>(Find(typeid(T)));
  }

 protected:
  struct Entry {
    void* object;
    std::optional<Engine::Lifetime::Watch> watch;  // empty if the object has no lifetime
  };
  virtual void Store(std::type_index type, Entry entry) = 0;
  virtual void* Find(std::type_index type) const = 0;

 private:
  template <class T>
  static std::optional<Engine::Lifetime::Watch> WatchOf(T* object) {
    if constexpr (requires { object->lifetime.GetWatch(); }) {
      return object->lifetime.GetWatch();
    } else if constexpr (std::is_polymorphic_v<T>) {
      if (const auto* component = dynamic_cast<Engine::Component*>(object))
        return component->lifetime.GetWatch();
    }
    return {};
  }
};

}  // namespace Quenvale::GameCore
