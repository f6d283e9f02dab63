#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <iterator>
#include <map>
#include <span>
#include <vector>

// Draws by weight: what has twice the weight comes up twice as often, and what has none never does, unless
// nothing has any; then it is the first.
namespace Quenvale::GameCore::RandomUtils {

// Where the sum of the weights passes what was drawn.
template <class Number>
std::size_t FindDrawnIndex(std::span<const Number> weights, Number drawn) {
  Number sum{};
  for (std::size_t i = 0; i < weights.size(); ++i) {
    sum += weights[i];
    if (drawn < sum) return i;
  }
  // The draw hit the very end, or nothing has a weight.
  const auto first = std::find_if(weights.begin(), weights.end(), [](Number weight) { return weight > 0; });
  return first == weights.end() ? 0 : static_cast<std::size_t>(first - weights.begin());
}

// -1 if there is nothing to draw from.
int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities);
std::int32_t GetRandomKeyFromProbabilityMap(const std::map<std::int32_t, float>& probabilities);

// From 0, never, to 1, always.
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
