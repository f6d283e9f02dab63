#pragma once

#include <bit>
#include <cstdint>
#include <vector>

#include "canvas/LayoutSizes.h"

namespace Engine {

class RectTransform;

// A sum over everything that a layout depends on. As long as it is the same, there is nothing to do.
class LayoutInputs {
 public:
  void Add(std::uint64_t value) {
    factor += 0x9E3779B97F4A7C16u;  // even, so that the factor stays odd
    sum += (value ^ value >> 29) * factor;
  }
  void Add(float a, float b) {
    Add(static_cast<std::uint64_t>(std::bit_cast<std::uint32_t>(a)) << 32 | std::bit_cast<std::uint32_t>(b));
  }
  void Add(Vector2 value) { Add(value.x, value.y); }

  std::uint64_t Sum() const { return sum; }

 private:
  // Each value has a factor of its own, by its place: the processor can work on several at a time.
  std::uint64_t factor = 1;
  std::uint64_t sum = 0;
};

// The sizes of some objects and what their components want them to be. Remembers which components have an
// opinion, since searching for them every frame would cost more than all the rest.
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
  std::vector<const LayoutSizes*> opinions;  // of all, one after the other
};

}  // namespace Engine
