#pragma once

#include "canvas/GridLayout.h"

namespace Quenvale::GameCore {

// A grid whose last line is aligned on its own: in a centred grid, a single cell in the last line is centred.
class CustomGridLayoutGroup final : public Engine::GridLayout {
 protected:
  Cells AreaOf(std::size_t child) const override;
};

}  // namespace Quenvale::GameCore
