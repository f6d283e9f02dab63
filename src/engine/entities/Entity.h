#pragma once

#include <cstdint>

namespace Engine {

// Refers to an entity of a World. Indexes of deleted entities are used again, with another `generation`.
struct Entity {
  std::uint32_t index = 0;
  std::uint32_t generation = 0;  // 0: no entity

  explicit operator bool() const { return generation != 0; }
  friend bool operator==(Entity, Entity) = default;
};

}  // namespace Engine
