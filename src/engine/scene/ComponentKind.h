#pragma once

#include <cstddef>
#include <cstdint>
#include <limits>
#include <vector>

namespace Engine {

class Component;

std::size_t NextCastNumber();

// What all components of one type have in common, found out only once.
class ComponentKind {
 public:
  explicit ComponentKind(std::int32_t order) : order(order) {}

  // Hooks with lower numbers run first; then the order of the tree decides.
  std::int32_t Order() const { return order; }

  // The hooks that this type may have. The first call of a missing one clears its bit.
  enum : std::uint8_t { FrameHook = 1, LateFrameHook = 2, FixedStepHook = 4, AllHooks = 7 };
  std::uint8_t hooks = AllHooks;

  // A faster dynamic_cast: the T lies at the same place in all components of a type, so one search is enough.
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
  std::vector<std::ptrdiff_t> ways;  // where each wanted type lies in a component, by castNumber
};

}  // namespace Engine
