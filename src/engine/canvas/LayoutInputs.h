#pragma once

#include <bit>
#include <cstdint>
#include <vector>

#include "canvas/LayoutSizes.h"

namespace Engine {

// A sum over everything that a layout depends on. As long as it is the same, there is nothing to do.
class LayoutInputs {
 public:
  void Add(std::uint64_t value) {
    sum = (sum ^ value) * 0x9E3779B97F4A7C15u;
    sum ^= sum >> 32;
  }
  void Add(float a, float b) {
    Add(static_cast<std::uint64_t>(std::bit_cast<std::uint32_t>(a)) << 32 | std::bit_cast<std::uint32_t>(b));
  }
  void Add(Vector2 value) { Add(value.x, value.y); }

  std::uint64_t Sum() const { return sum; }

 private:
  std::uint64_t sum = 0;
};

// The size of an object and what its components want it to be. Remembers which of them have an opinion, since
// searching for them every frame would cost more than all the rest.
class WatchedSize {
 public:
  explicit WatchedSize(const SceneObject& object) : object(&object) { Find(); }

  void AddTo(LayoutInputs& inputs);

 private:
  void Find();

  const SceneObject* object;
  std::uint32_t revision = 0;
  std::vector<const LayoutSizes*> opinions;
};

}  // namespace Engine
