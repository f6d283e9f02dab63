#pragma once

#include <algorithm>
#include <cstddef>
#include <initializer_list>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

#include "application/Random.h"
#include "tools/collections/CollectionPools.h"
#include "tools/collections/WeightedSelection.h"

// The list functions that CustomEditor and ToolsCollection share.
namespace Tools::ListExtensions {

// -1 if the value is missing.
template <class T>
int IndexOf(const std::vector<T>& array, const std::type_identity_t<T>& value) {
  const auto found = std::find(array.begin(), array.end(), value);
  return found == array.end() ? -1 : static_cast<int>(found - array.begin());
}

template <class T, class Values>
void AddRange(std::vector<T>& list, const Values& values) {
  list.insert(list.end(), values.begin(), values.end());
}

template <class T>
std::vector<T> GetEnumerable(std::initializer_list<T> values) {
  return values;
}

template <class T>
std::vector<T> ToListPool(const std::vector<T>& values) {
  return CollectionPool<std::vector<T>>::TakeWith(values);
}
template <class T>
void ReleaseListPool(std::vector<T>&& list) {
  CollectionPool<std::vector<T>>::Release(std::move(list));
}

// Each order is as likely as any other.
template <class T>
std::vector<T> Shuffle(const std::vector<T>& original) {
  std::vector<T> shuffled = ToListPool(original);
  for (std::size_t i = 0; i < original.size(); ++i) {
    const int drawn = Engine::The<Engine::Random>().Whole(0, static_cast<int>(i) + 1);
    const auto other = static_cast<std::size_t>(drawn);
    if (i != other) shuffled[i] = shuffled[other];
    shuffled[other] = original[i];
  }
  return shuffled;
}

// The default value if the list is empty.
template <class T>
T RandomValue(const std::vector<T>& collection) {
  if (collection.empty()) return T{};
  return collection[static_cast<std::size_t>(
      Engine::The<Engine::Random>().Whole(0, static_cast<int>(collection.size())))];
}

// Moves `index` by `step`. At the end it stays there and returns false, or with `wrap` goes to the other end.
bool Step(std::size_t count, int step, int& index, bool wrap);

}  // namespace Tools::ListExtensions

namespace CustomEditor::Utils::ListExtensions {

using Tools::ListExtensions::AddRange;
using Tools::ListExtensions::GetEnumerable;
using Tools::ListExtensions::IndexOf;
using Tools::ListExtensions::ReleaseListPool;
using Tools::ListExtensions::Shuffle;
using Tools::ListExtensions::ToListPool;

inline constexpr Tools::IndexSelection WeightedSelectionIndex{
    {"WeightSum should be a positive value", "Cannot perform selection on an empty collection",
     "Weighted selection exceeded indexable range. Is your weightSum correct?"}};
inline constexpr Tools::ElementSelection WeightedSelection{WeightedSelectionIndex};

// Both return false at the end of the list, unless they wrap.
template <class T>
bool Next(const std::vector<T>& elements, int& currentIndex, bool wrap = false) {
  return Tools::ListExtensions::Step(elements.size(), 1, currentIndex, wrap);
}
template <class T>
bool Prev(const std::vector<T>& elements, int& currentIndex, bool wrap = false) {
  return Tools::ListExtensions::Step(elements.size(), -1, currentIndex, wrap);
}

}  // namespace CustomEditor::Utils::ListExtensions

namespace CustomEditor::Utils::InsertionSortList {

// Equal elements keep their order. The comparison gives more than 0 if the first belongs behind the second.
template <class T, class Comparison>
void InsertionSort(std::vector<T>& list, const Comparison& comparison) {
  for (auto next = list.begin(); next != list.end(); ++next) {
    const auto place = std::upper_bound(list.begin(), next, *next, [&](const T& element, const T& neighbour) {
      return comparison(neighbour, element) > 0;
    });
    std::rotate(place, next, next + 1);
  }
}

}  // namespace CustomEditor::Utils::InsertionSortList

// Lists from these functions can be given back to a pool with the Release functions.
namespace ToolsCollection::ListExtensions {

using Tools::ListExtensions::AddRange;
using Tools::ListExtensions::GetEnumerable;
using Tools::ListExtensions::IndexOf;
using Tools::ListExtensions::RandomValue;
using Tools::ListExtensions::ReleaseListPool;
using Tools::ListExtensions::Shuffle;
using Tools::ListExtensions::ToListPool;

// Default values can follow the elements of the collection.
template <class T>
std::vector<T> ToArrayPool(const std::vector<T>& collection) {
  std::vector<T> array = Engine::The<Tools::ArrayPool<T>>().Take(collection.size());
  std::copy(collection.begin(), collection.end(), array.begin());
  return array;
}
template <class T>
void ReleaseArrayPool(std::vector<T>&& array) {
  Engine::The<Tools::ArrayPool<T>>().Put(std::move(array));
}
template <class T>
std::unordered_set<T> ToHashSetPool(const std::vector<T>& collection) {
  return Tools::CollectionPool<std::unordered_set<T>>::TakeWith(collection);
}
template <class T>
void ReleaseHashSetPool(std::unordered_set<T>&& set) {
  Tools::CollectionPool<std::unordered_set<T>>::Release(std::move(set));
}
template <class TKey, class TValue>
void ReleaseDictionaryPool(std::unordered_map<TKey, TValue>&& dictionary) {
  Tools::CollectionPool<std::unordered_map<TKey, TValue>>::Release(std::move(dictionary));
}

// The element at the new place; the default value if the list is empty.
template <class T>
T Next(const std::vector<T>& collection, int& index, bool loop = false) {
  Tools::ListExtensions::Step(collection.size(), 1, index, loop);
  return collection.empty() ? T{} : collection[static_cast<std::size_t>(index)];
}
template <class T>
T Prev(const std::vector<T>& collection, int& index, bool loop = false) {
  Tools::ListExtensions::Step(collection.size(), -1, index, loop);
  return collection.empty() ? T{} : collection[static_cast<std::size_t>(index)];
}

template <class T, class Comparison>
std::vector<T> InsertionSort(const std::vector<T>& collection, const Comparison& comparison) {
  std::vector<T> sorted = ToListPool(collection);
  CustomEditor::Utils::InsertionSortList::InsertionSort(sorted, comparison);
  return sorted;
}

inline constexpr Tools::IndexSelection WeightedSelectionIndex{
    {"WeightSum - должно быть положительным значением", "Коллекция не должна быть пустой",
     "Индекс вышел за диапазон поиска. WeightSum точно правильный?"}};
inline constexpr Tools::ElementSelection WeightedSelection{WeightedSelectionIndex};

}  // namespace ToolsCollection::ListExtensions
