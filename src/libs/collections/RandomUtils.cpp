#include "libs/collections/RandomUtils.h"

#include <numeric>

#include "application/Application.h"
#include "application/Random.h"

namespace Quenvale::GameCore::RandomUtils {

int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities) {
  if (probabilities.empty()) return -1;
  const float total = std::accumulate(probabilities.begin(), probabilities.end(), 0.0f);
  const float drawn = Engine::The<Engine::Random>().Decimal(0, total);
  float sum = 0;
  for (std::size_t i = 0; i < probabilities.size(); ++i) {
    sum += probabilities[i];
    if (drawn < sum) return static_cast<int>(i);
  }
  // The draw hit the very end, or nothing has a weight.
  const auto first = std::find_if(probabilities.begin(), probabilities.end(), [](float p) { return p > 0; });
  return first == probabilities.end() ? 0 : static_cast<int>(first - probabilities.begin());
}

std::int32_t GetRandomKeyFromProbabilityMap(const std::map<std::int32_t, float>& probabilities) {
  const std::vector<std::pair<std::int32_t, float>> entries(probabilities.begin(), probabilities.end());
  const auto* drawn = GetRandomItem(entries, [](const auto& entry) { return entry.second; });
  return drawn ? drawn->first : -1;
}

bool GetBoolFromProbability(float probability) {
  return probability > 0 && probability >= Engine::The<Engine::Random>().Decimal();
}

}  // namespace Quenvale::GameCore::RandomUtils
