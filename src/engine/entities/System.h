#pragma once

namespace Engine {

class World;

// One rule of a world, for example: enemies without health die.
class System {
 public:
  virtual ~System() = default;

  // Called once, before any system of the group runs.
  virtual void Init(World& world) {}
  // Called in every frame.
  virtual void Run(World& world) {}
};

}  // namespace Engine
