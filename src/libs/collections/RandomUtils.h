#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <map>
#include <span>
#include <vector>

// Draws by weight: an entry with twice the weight is drawn twice as often, and one without weight never. If
// no entry has a weight, the first one is drawn.
namespace Quenvale::GameCore::RandomUtils {

// The first index at which the sum of the weights exceeds `drawn`.
template <class Number>
std::size_t FindDrawnIndex(std::span<const Number> weights, Number drawn) {
  Number sum{};
  for (std::size_t i = 0; i < weights.size(); ++i) {
    sum += weights[i];
    if (drawn < sum) return i;
  }
  // `drawn` is exactly the sum of all weights, or no entry has a weight.
  const auto first = std::find_if(weights.begin(), weights.end(), [](Number weight) { return weight > 0; });
  return first == weights.end() ? 0 : static_cast<std::size_t>(first - weights.begin());
}

// -1 if there is nothing to draw from.
int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities);
std::int32_t GetRandomKeyFromProbabilityMap(const std::map<std::int32_t, float>& probabilities);

// From 0 (never true) to 1 (always true).
bool GetBoolFromProbability(float probability);

// Null if the list is empty.
template <class T, class Converter>
const T* GetRandomItem(const std::vector<T>& items, Converter&& weightOf) {
  std::vector<float> weights;
  weights.reserve(items.size());
  std::transform(items.begin(), items.end(), std::back_inserter(weights), weightOf);
  const int index = GetRandomIndexFromProbabilityArray(weights);
  return index < 0 ? nullptr : &items[static_cast<std::size_t>(index)];
}

}  // namespace Quenvale::GameCore::RandomUtils
