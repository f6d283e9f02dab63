#pragma once

#include <cstdint>

namespace Engine {

// A thing of a world: a number, and how often that number was given out, so that a stale one is noticed.
struct Entity {
  std::uint32_t index = 0;
  std::uint32_t generation = 0;  // 0: no entity

  explicit operator bool() const { return generation != 0; }
  friend bool operator==(Entity, Entity) = default;
};

}  // namespace Engine
