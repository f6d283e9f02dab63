#pragma once

#include <span>

namespace Quenvale::Emberfield::Utils::ProbabilitiesExtensions {

// Draws an index; an entry with twice the weight comes up twice as often. 0 if nothing has a weight.
int GetIndexByWeight(std::span<const float> probabilities);

}  // namespace Quenvale::Emberfield::Utils::ProbabilitiesExtensions
