#include "game/model/utilities/ProbabilitiesExtensions.h"

#include <numeric>

#include "application/Application.h"
#include "application/Random.h"

namespace Quenvale::Emberfield::Utils::ProbabilitiesExtensions {

int GetIndexByWeight(std::span<const float> probabilities) {
  const float total = std::accumulate(probabilities.begin(), probabilities.end(), 0.0f);
  const float drawn = Engine::The<Engine::Random>().Decimal(0, total);
  float sum = 0;
  for (std::size_t i = 0; i < probabilities.size(); ++i) {
    sum += probabilities[i];
    if (drawn < sum) return static_cast<int>(i);
  }
  return 0;
}

}  // namespace Quenvale::Emberfield::Utils::ProbabilitiesExtensions
