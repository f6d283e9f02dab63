#pragma once

#include <algorithm>
#include <concepts>
#include <cstddef>
#include <functional>
#include <initializer_list>
#include <span>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <vector>

#include "application/Random.h"
#include "libs/collections/RandomUtils.h"
#include "tools/collections/CollectionPools.h"

// What both collections of list utilities have in common.
namespace Tools::ListExtensions {

// -1 when it is not there.
template <class T>
int IndexOf(const std::vector<T>& array, const std::type_identity_t<T>& value) {
  const auto found = std::find(array.begin(), array.end(), value);
  return found == array.end() ? -1 : static_cast<int>(found - array.begin());
}

template <class T, class Values>
void AddRange(std::vector<T>& list, const Values& values) {
  list.insert(list.end(), values.begin(), values.end());
}

// The values as a list.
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

// The default value from an empty list.
template <class T>
T RandomValue(const std::vector<T>& collection) {
  if (collection.empty()) return T{};
  return collection[static_cast<std::size_t>(
      Engine::The<Engine::Random>().Whole(0, static_cast<int>(collection.size())))];
}

// Goes one place on. At the end it stays there and says so, or begins anew.
bool Step(std::size_t count, int step, int& index, bool wrap);

// What the two say when a draw by weight can't work.
struct SelectionErrors {
  const char* sumNotPositive;
  const char* emptyCollection;
  const char* pastTheEnd;
};

template <class T, class WeightOf>
using WeightOfResult =
    std::conditional_t<std::integral<std::invoke_result_t<WeightOf, const T&>>, int, float>;

template <class T, class WeightOf>
WeightOfResult<T, WeightOf> SumWeights(const std::vector<T>& elements, const WeightOf& getWeight) {
  WeightOfResult<T, WeightOf> sum{};
  for (const T& element : elements) sum += std::invoke(getWeight, element);
  return sum;
}

// Whole weights are drawn below their sum, others up to it. Throws when the given sum is 0, and when what was
// drawn shows that it is larger than the real one.
template <class T, class WeightOf, class Number = WeightOfResult<T, WeightOf>>
std::size_t SelectIndex(const SelectionErrors& errors, const std::vector<T>& elements,
                        std::type_identity_t<Number> weightSum, const WeightOf& getWeight) {
  if (weightSum <= 0) throw std::invalid_argument(std::string("weightSum: ") + errors.sumNotPositive);
  if (elements.empty()) throw std::logic_error(errors.emptyCollection);
  auto& random = Engine::The<Engine::Random>();
  Number drawn;
  if constexpr (std::integral<Number>)
    drawn = random.Whole(0, weightSum);
  else
    drawn = random.Decimal(0, weightSum);

  const Number sum = SumWeights(elements, getWeight);
  if (sum <= 0 || drawn > sum || (std::integral<Number> && drawn == sum)) {
    throw std::invalid_argument(std::string("weightSum: ") + errors.pastTheEnd);
  }
  std::vector<Number> weights;
  for (const T& element : elements) weights.push_back(std::invoke(getWeight, element));
  return Quenvale::GameCore::RandomUtils::FindDrawnIndex(std::span<const Number>(weights), drawn);
}

}  // namespace Tools::ListExtensions

namespace CustomEditor::Utils::ListExtensions {

using Tools::ListExtensions::AddRange;
using Tools::ListExtensions::GetEnumerable;
using Tools::ListExtensions::IndexOf;
using Tools::ListExtensions::ReleaseListPool;
using Tools::ListExtensions::Shuffle;
using Tools::ListExtensions::ToListPool;

inline constexpr Tools::ListExtensions::SelectionErrors kSelectionErrors = {
    "WeightSum should be a positive value", "Cannot perform selection on an empty collection",
    "Weighted selection exceeded indexable range. Is your weightSum correct?"};

template <class T, class WeightOf>
std::size_t WeightedSelectionIndex(const std::vector<T>& elements,
                                   Tools::ListExtensions::WeightOfResult<T, WeightOf> weightSum,
                                   const WeightOf& getElementWeight) {
  return Tools::ListExtensions::SelectIndex(kSelectionErrors, elements, weightSum, getElementWeight);
}
template <class T, class WeightOf>
const T& WeightedSelection(const std::vector<T>& elements,
                           Tools::ListExtensions::WeightOfResult<T, WeightOf> weightSum,
                           const WeightOf& getElementWeight) {
  return elements[WeightedSelectionIndex(elements, weightSum, getElementWeight)];
}
template <class T, class WeightOf>
const T& WeightedSelection(const std::vector<T>& elements, const WeightOf& getElementWeight) {
  return WeightedSelection(elements, Tools::ListExtensions::SumWeights(elements, getElementWeight),
                           getElementWeight);
}

// Say whether there was another place to go to.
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

// Equal elements keep their order. The comparison gives more than 0 when the first belongs behind the second.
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

// Lists that these functions give come from a pool; whoever no longer needs one can give it back.
namespace ToolsCollection::ListExtensions {

using Tools::ListExtensions::AddRange;
using Tools::ListExtensions::GetEnumerable;
using Tools::ListExtensions::IndexOf;
using Tools::ListExtensions::RandomValue;
using Tools::ListExtensions::ReleaseListPool;
using Tools::ListExtensions::Shuffle;
using Tools::ListExtensions::ToListPool;

// At least as long as the collection, and empty behind it.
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

// The element at the new place; the default value of an empty list.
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

inline constexpr Tools::ListExtensions::SelectionErrors kSelectionErrors = {
    "WeightSum - должно быть положительным значением", "Коллекция не должна быть пустой",
    "Индекс вышел за диапазон поиска. WeightSum точно правильный?"};

template <class T, class WeightOf>
std::size_t WeightedSelectionIndex(const std::vector<T>& collection,
                                   Tools::ListExtensions::WeightOfResult<T, WeightOf> weightSum,
                                   const WeightOf& getWeight) {
  return Tools::ListExtensions::SelectIndex(kSelectionErrors, collection, weightSum, getWeight);
}
template <class T, class WeightOf>
std::size_t WeightedSelectionIndex(const std::vector<T>& collection, const WeightOf& getWeight) {
  return WeightedSelectionIndex(collection, Tools::ListExtensions::SumWeights(collection, getWeight),
                                getWeight);
}
template <class T, class WeightOf>
const T& WeightedSelection(const std::vector<T>& collection,
                           Tools::ListExtensions::WeightOfResult<T, WeightOf> weightSum,
                           const WeightOf& getWeight) {
  return collection[WeightedSelectionIndex(collection, weightSum, getWeight)];
}
template <class T, class WeightOf>
const T& WeightedSelection(const std::vector<T>& collection, const WeightOf& getWeight) {
  return collection[WeightedSelectionIndex(collection, getWeight)];
}

}  // namespace ToolsCollection::ListExtensions
