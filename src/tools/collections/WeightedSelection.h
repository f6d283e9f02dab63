#pragma once

#include <concepts>
#include <cstddef>
#include <functional>
#include <numeric>
#include <span>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <vector>

#include "application/Application.h"
#include "application/Random.h"
#include "libs/collections/RandomUtils.h"

// Draws a random element of a list by weight. Weights are integers or floats; callers can pass their sum.
namespace Tools {

template <class T, class WeightOf>
using WeightOfResult =
    std::conditional_t<std::integral<std::invoke_result_t<WeightOf, const T&>>, int, float>;

template <class T, class WeightOf>
std::vector<WeightOfResult<T, WeightOf>> WeightsOf(const std::vector<T>& elements,
                                                   const WeightOf& getWeight) {
  std::vector<WeightOfResult<T, WeightOf>> weights;
  for (const T& element : elements) weights.push_back(std::invoke(getWeight, element));
  return weights;
}

template <class Number>
Number Sum(const std::vector<Number>& weights) {
  return std::accumulate(weights.begin(), weights.end(), Number{});
}

struct IndexSelection {
  struct Errors {
    const char* sumNotPositive;
    const char* emptyCollection;
    const char* pastTheEnd;  // the draw shows that the given sum is larger than the real one
  };
  Errors errors;

  template <class T, class WeightOf>
  std::size_t operator()(const std::vector<T>& elements, const WeightOf& getWeight) const {
    const auto weights = WeightsOf(elements, getWeight);
    return Select(weights, Sum(weights));
  }
  template <class T, class WeightOf>
  std::size_t operator()(const std::vector<T>& elements, WeightOfResult<T, WeightOf> weightSum,
                         const WeightOf& getWeight) const {
    return Select(WeightsOf(elements, getWeight), weightSum);
  }

 private:
  template <class Number>
  std::size_t Select(const std::vector<Number>& weights, Number weightSum) const {
    if (weightSum <= 0) throw std::invalid_argument(std::string("weightSum: ") + errors.sumNotPositive);
    if (weights.empty()) throw std::logic_error(errors.emptyCollection);
    const Number drawn = Draw(weightSum);
    const Number sum = Sum(weights);
    // A drawn float can equal the sum, a drawn integer can't.
    if (sum <= 0 || drawn > sum || (std::integral<Number> && drawn == sum)) {
      throw std::invalid_argument(std::string("weightSum: ") + errors.pastTheEnd);
    }
    return Quenvale::GameCore::RandomUtils::FindDrawnIndex(std::span<const Number>(weights), drawn);
  }
  static int Draw(int weightSum) { return Engine::The<Engine::Random>().Whole(0, weightSum); }
  static float Draw(float weightSum) { return Engine::The<Engine::Random>().Decimal(0, weightSum); }
};

struct ElementSelection {
  IndexSelection selectIndex;

  template <class T, class... How>
  const T& operator()(const std::vector<T>& elements, const How&... how) const {
    return elements[selectIndex(elements, how...)];
  }
};

}  // namespace Tools
