#pragma once

#include <cstddef>
#include <cstdint>
#include <limits>
#include <vector>

namespace Engine {

class Component;

std::size_t NextCastNumber();

// What is the same for all components of one type, and thus has to be found out only once.
class ComponentKind {
 public:
  explicit ComponentKind(std::int32_t order) : order(order) {}

  // The hooks of all components follow it before the order of the tree.
  std::int32_t Order() const { return order; }

  // The hooks of each frame that its components have, as far as that is known.
  enum : std::uint8_t { FrameHook = 1, LateFrameHook = 2, FixedStepHook = 4, AllHooks = 7 };
  std::uint8_t hooks = AllHooks;

  // The same as dynamic_cast, which compares names all along the family of the type: one of these components
  // shows where the T lies in all of them.
  template <class T>
  T* Cast(Component& component) {
    const std::size_t number = castNumber<T>;
    if (number >= ways.size()) ways.resize(number + 1, kUnknown);
    std::ptrdiff_t& way = ways[number];
    auto* start = reinterpret_cast<std::byte*>(&component);
    if (way == kUnknown) {
      auto* found = reinterpret_cast<std::byte*>(dynamic_cast<T*>(&component));
      way = found ? found - start : kNone;
    }
    return way == kNone ? nullptr : reinterpret_cast<T*>(start + way);
  }

 private:
  static constexpr std::ptrdiff_t kUnknown = std::numeric_limits<std::ptrdiff_t>::max();
  static constexpr std::ptrdiff_t kNone = kUnknown - 1;

  template <class T>
  static inline const std::size_t castNumber = NextCastNumber();

  std::int32_t order;
  std::vector<std::ptrdiff_t> ways;  // from the start of a component, by the number of the wanted type
};

}  // namespace Engine
