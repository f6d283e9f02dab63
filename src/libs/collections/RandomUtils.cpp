#include "libs/collections/RandomUtils.h"

#include <numeric>

#include "application/Application.h"
#include "application/Random.h"

namespace Quenvale::GameCore::RandomUtils {

int GetRandomIndexFromProbabilityArray(std::span<const float> probabilities) {
  if (probabilities.empty()) return -1;
  const float total = std::accumulate(probabilities.begin(), probabilities.end(), 0.0f);
  return static_cast<int>(FindDrawnIndex(probabilities, Engine::The<Engine::Random>().Decimal(0, total)));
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
