#pragma once

#include "navigation/fitting/safearea/SafeAreaElement.h"

namespace Quenvale::SafeArea {

// Draws the particles on its object at the scale of the interface.
class SafeAreaParticleScale final : public SafeAreaElement {
 protected:
  void UpdatePaddings() override;
};

}  // namespace Quenvale::SafeArea
