#pragma once

#include <utility>
#include <vector>

#include "tools/collections/ListExtensions.h"

namespace CustomEditor::Utils {

class WeightedItem {
 public:
  virtual ~WeightedItem() = default;

  float Weight() const { return weight; }
  virtual void Init(float newWeight) { weight = newWeight; }

 protected:
  float weight = 1;
};

// Draws an item by its weight. The sum of the weights is counted once: after the weight of an item has
// changed, it is counted anew by CalculateWeightSum.
template <class T>
class WeightedList {
 public:
  const std::vector<T>& WeightedItems() const { return items; }
  void SetItems(std::vector<T> newItems) {
    items = std::move(newItems);
    weightSum = kUnknown;
  }

  float WeightSum() {
    if (weightSum < 0) CalculateWeightSum();
    return weightSum;
  }
  void CalculateWeightSum() { weightSum = Tools::Sum(Tools::WeightsOf(items, &T::Weight)); }

  // None from an empty list.
  const T* WeightedSelection() {
    return items.empty() ? nullptr : &ListExtensions::WeightedSelection(items, WeightSum(), &T::Weight);
  }

 private:
  static constexpr float kUnknown = -1;

  std::vector<T> items;
  float weightSum = kUnknown;
};

}  // namespace CustomEditor::Utils
