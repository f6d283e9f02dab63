#pragma once

#include <array>
#include <bit>
#include <cstddef>
#include <cstdint>

namespace Engine {

// A set of component types, by their numbers.
class ComponentSet {
 public:
  static constexpr std::size_t kCapacity = 256;

  void Insert(std::size_t type) { words[type / 64] |= Bit(type); }
  void Erase(std::size_t type) { words[type / 64] &= ~Bit(type); }

  bool Contains(std::size_t type) const { return words[type / 64] & Bit(type); }
  bool ContainsAll(const ComponentSet& other) const {
    for (std::size_t i = 0; i < words.size(); ++i) {
      if (other.words[i] & ~words[i]) return false;
    }
    return true;
  }
  bool ContainsAny(const ComponentSet& other) const {
    for (std::size_t i = 0; i < words.size(); ++i) {
      if (other.words[i] & words[i]) return true;
    }
    return false;
  }
  bool IsEmpty() const { return *this == ComponentSet(); }

  // Calls visit(type) for each type, in the order of their numbers.
  template <class Visit>
  void ForEach(Visit&& visit) const {
    for (std::size_t i = 0; i < words.size(); ++i) {
      for (std::uint64_t rest = words[i]; rest != 0; rest &= rest - 1) visit(i * 64 + std::countr_zero(rest));
    }
  }

  friend bool operator==(const ComponentSet&, const ComponentSet&) = default;

 private:
  static std::uint64_t Bit(std::size_t type) { return std::uint64_t(1) << type % 64; }

  std::array<std::uint64_t, kCapacity / 64> words{};
};

std::size_t NextComponentNumber();

// The number of a component type, which worlds and filters use as an index. Also works before `main`, when
// the filters are registered.
template <class T>
std::size_t FindComponentNumber() {
  static const std::size_t number = NextComponentNumber();
  return number;
}
// A faster FindComponentNumber<T>(), for code that runs after the start of `main`.
template <class T>
inline const std::size_t componentNumber = FindComponentNumber<T>();

template <class... T>
ComponentSet ComponentSetOf() {
  ComponentSet set;
  (set.Insert(FindComponentNumber<T>()), ...);
  return set;
}

}  // namespace Engine
