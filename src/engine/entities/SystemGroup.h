#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "entities/System.h"

namespace Engine {

// The systems of a world, in the order in which they were added. An error in one of them is logged with its
// name, and the next one runs.
class SystemGroup {
 public:
  explicit SystemGroup(World& world) : world(world) {}

  template <class S, class... Args>
  S& Add(Args&&... args) {
    auto system = std::make_unique<S>(std::forward<Args>(args)...);
    S& added = *system;
    Add(std::move(system));
    return added;
  }

  void Init();
  void Run();

 private:
  struct Member {
    std::string name;
    std::unique_ptr<System> system;
  };

  void Add(std::unique_ptr<System> system);

  World& world;
  std::vector<Member> members;
};

}  // namespace Engine
