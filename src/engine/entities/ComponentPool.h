#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

// How many components a page of memory holds, side by side in the order of their entities' indexes.
constexpr std::size_t kComponentPageSize = 128;

class AnyComponentPool {
 public:
  virtual ~AnyComponentPool() = default;
  virtual void Destroy(std::uint32_t index) = 0;
};

// The memory for all components of one type. A component's place follows from the index of its entity and
// never moves. The world knows which places are in use.
template <class T>
class ComponentPool final : public AnyComponentPool {
 public:
  T& At(std::uint32_t index) { return *PlaceOf(index); }

  // Where the component of the entity `index` is or would be.
  T* PlaceOf(std::uint32_t index) {
    return reinterpret_cast<T*>(&pages[index / kComponentPageSize][index % kComponentPageSize]);
  }

  T& Construct(std::uint32_t index, T&& value) {
    const std::size_t page = index / kComponentPageSize;
    if (page >= pages.size()) pages.resize(page + 1);
    if (!pages[page]) pages[page] = std::make_unique_for_overwrite<Place[]>(kComponentPageSize);
    return *std::construct_at(PlaceOf(index), std::move(value));
  }

  void Destroy(std::uint32_t index) override { At(index).~T(); }

 private:
  struct Place {
    alignas(T) std::byte bytes[sizeof(T)];
  };

  std::vector<std::unique_ptr<Place[]>> pages;
};

}  // namespace Engine
