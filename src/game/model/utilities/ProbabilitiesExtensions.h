#pragma once

#include <span>

namespace Quenvale::Emberfield::Utils::ProbabilitiesExtensions {

// Draws an index; one of twice the weight comes up twice as often. The first one if there is no weight.
int GetIndexByWeight(std::span<const float> probabilities);

}  // namespace Quenvale::Emberfield::Utils::ProbabilitiesExtensions
