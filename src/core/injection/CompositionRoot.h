#pragma once

#include <optional>
#include <string>
#include <type_traits>
#include <typeindex>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "scene/Component.h"

namespace Quenvale::GameCore {

// Holds the shared objects of the game by their type, one of each, and asks its parent for what it lacks. The
// objects belong to others; a scene component, or any object with a lifetime, is not handed out any more once
// it was destroyed.
class CompositionRoot {
 public:
  explicit CompositionRoot(std::string tag) : tag(std::move(tag)) {}
  ~CompositionRoot() { Dispose(); }
  CompositionRoot(const CompositionRoot&) = delete;
  CompositionRoot& operator=(const CompositionRoot&) = delete;

  const std::string& Tag() const { return tag; }

  // Takes the place of an earlier one. None is ignored.
  template <class T>
  void Add(T* object) {
    if (object) Store(typeid(T), {object, WatchOf(object)});
  }
  // The same under the object's own type, whatever the type of the pointer is.
  template <class T>
  void AddByOwnType(T* object) {
    if (object) Store(typeid(*object), {dynamic_cast<void*>(object), WatchOf(object)});
  }

  // None when neither this container nor one above it has a T.
  template <class T>
  T* Get() const {
    return static_cast<T*>(Find(typeid(T)));
  }

  // Refused, with a warning, for what can't be a parent.
  void SetDependency(CompositionRoot* dependencyRoot);

  // From now on the container is empty and stays so.
  void Dispose();
  bool Disposed() const { return disposed; }

 private:
  struct Entry {
    void* object;
    std::optional<Engine::Lifetime::Watch> watch;  // when it has a lifetime
  };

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
  void Store(std::type_index type, Entry entry);
  void* Find(std::type_index type) const;
  bool IsBelow(const CompositionRoot& other) const;
  void Leave();

  std::string tag;
  CompositionRoot* dependency = nullptr;
  std::vector<CompositionRoot*> childs;
  std::unordered_map<std::type_index, Entry> objectByType;
  bool disposed = false;
};

}  // namespace Quenvale::GameCore
