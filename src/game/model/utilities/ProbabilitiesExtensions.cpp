#include "game/model/utilities/ProbabilitiesExtensions.h"

#include <algorithm>

#include "libs/collections/RandomUtils.h"

namespace Quenvale::Emberfield::Utils::ProbabilitiesExtensions {

int GetIndexByWeight(std::span<const float> probabilities) {
  return std::max(GameCore::RandomUtils::GetRandomIndexFromProbabilityArray(probabilities), 0);
}

}  // namespace Quenvale::Emberfield::Utils::ProbabilitiesExtensions
