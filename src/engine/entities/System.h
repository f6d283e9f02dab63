#pragma once

namespace Engine {

class World;

// One rule of a world: walks the entities it is about and changes them.
class System {
 public:
  virtual ~System() = default;

  // Once, before any system of the group runs.
  virtual void Init(World& world) {}
  // Every frame.
  virtual void Run(World& world) {}
};

}  // namespace Engine
