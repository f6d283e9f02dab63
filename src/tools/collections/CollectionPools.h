#pragma once

#include <algorithm>
#include <bit>
#include <cstddef>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

#include "application/Application.h"

// Pools of collections that are needed only briefly. A new one uses a returned one's memory.
namespace Tools {

template <class Collection>
class CollectionPool {
 public:
  Collection Take() {
    if (idle.empty()) return {};
    Collection taken = std::move(idle.back());
    idle.pop_back();
    return taken;
  }
  void Put(Collection collection) {
    collection.clear();
    idle.push_back(std::move(collection));
  }

  template <class Source>
  static Collection TakeWith(const Source& source) {
    Collection taken = Engine::The<CollectionPool>().Take();
    for (const auto& item : source) taken.insert(taken.end(), item);
    return taken;
  }
  static void Release(Collection&& collection) { Engine::The<CollectionPool>().Put(std::move(collection)); }

 private:
  std::vector<Collection> idle;
};

// A pool of lists that are at least as long as the caller asks.
template <class T>
class ArrayPool {
 public:
  std::vector<T> Take(std::size_t count) {
    const auto found =
        std::find_if(idle.begin(), idle.end(), [&](const auto& array) { return array.size() >= count; });
    if (found == idle.end()) return std::vector<T>(std::bit_ceil(std::max(count, kShortest)));
    std::vector<T> taken = std::move(*found);
    idle.erase(found);
    return taken;
  }
  void Put(std::vector<T> array) {
    std::fill(array.begin(), array.end(), T{});
    idle.push_back(std::move(array));
  }

 private:
  static constexpr std::size_t kShortest = 16;
  std::vector<std::vector<T>> idle;
};

}  // namespace Tools
