#pragma once

#include <memory>
#include <stdexcept>
#include <typeindex>
#include <unordered_map>

#include "events/Lifetime.h"

namespace Quenvale::Emberfield::ECS {

// The services of one battle, by their type. Other code gets this container from the composition root.
class ServiceContainer {
 public:
  // Ignores null, and a second service of the same type.
  template <class T>
  void Add(std::shared_ptr<T> service) {
    if (service) services.try_emplace(typeid(T), std::move(service));
  }
  template <class T>
  T& Get() const {
    const auto found = services.find(typeid(T));
    if (found == services.end()) throw std::runtime_error("service doesn't exist");
    return *static_cast<T*>(found->second.get());
  }
  void Dispose() { services.clear(); }

  Engine::Lifetime lifetime;

 private:
  std::unordered_map<std::type_index, std::shared_ptr<void>> services;
};

}  // namespace Quenvale::Emberfield::ECS
