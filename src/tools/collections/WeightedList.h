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

// Draws random items by their weights. The sum of the weights is stored, so call CalculateWeightSum after an
// item's weight has changed.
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

  // Null if the list is empty.
  const T* WeightedSelection() {
    return items.empty() ? nullptr : &ListExtensions::WeightedSelection(items, WeightSum(), &T::Weight);
  }

 private:
  static constexpr float kUnknown = -1;

  std::vector<T> items;
  float weightSum = kUnknown;
};

}  // namespace CustomEditor::Utils
