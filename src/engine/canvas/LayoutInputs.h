#pragma once

#include <bit>
#include <cstdint>
#include <vector>

#include "canvas/LayoutSizes.h"

namespace Engine {

class RectTransform;

// A sum over everything that a layout depends on. While it stays the same, the layout needn't run.
class LayoutInputs {
 public:
  void Add(std::uint64_t value) {
    factor += 0x9E3779B97F4A7C16u;  // even, so that `factor` stays odd: no bits of a value get lost
    sum += (value ^ value >> 29) * factor;
  }
  void Add(float a, float b) {
    Add(static_cast<std::uint64_t>(std::bit_cast<std::uint32_t>(a)) << 32 | std::bit_cast<std::uint32_t>(b));
  }
  void Add(Vector2 value) { Add(value.x, value.y); }

  std::uint64_t Sum() const { return sum; }

 private:
  // A new factor for each value, so that no multiplication has to wait for the one before.
  std::uint64_t factor = 1;
  std::uint64_t sum = 0;
};

// Adds the sizes of some objects to the inputs, and the sizes that their components want. Remembers these
// components: searching for them in every frame would cost more than all the rest.
class WatchedSizes {
 public:
  bool IsEmpty() const { return objects.empty(); }
  void Clear() { objects.clear(); }
  void Watch(const SceneObject& object);
  void AddTo(LayoutInputs& inputs);

 private:
  struct Watched {
    const SceneObject* object;
    const RectTransform* rect;
    std::uint32_t revision;
    std::uint32_t opinions;  // how many
  };
  void FindOpinions();

  std::vector<Watched> objects;
  std::vector<const LayoutSizes*> opinions;  // of all `objects`, in their order
};

}  // namespace Engine
