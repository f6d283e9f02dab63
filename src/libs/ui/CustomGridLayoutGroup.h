#pragma once

#include "canvas/GridLayout.h"

namespace Quenvale::GameCore {

// A grid whose last line is aligned on its own: three cells in a centred grid of four columns stand in the
// middle.
class CustomGridLayoutGroup final : public Engine::GridLayout {
 protected:
  Engine::Vector2 StartFor(std::size_t child) const override;
};

}  // namespace Quenvale::GameCore
