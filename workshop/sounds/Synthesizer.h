#pragma once

#include <cstdint>

#include "Recipe.h"
#include "Samples.h"

namespace Sounds {

// All that a recipe describes, mixed and levelled. The same recipe always gives the same samples.
Samples Render(const Recipe& recipe);

}  // namespace Sounds
