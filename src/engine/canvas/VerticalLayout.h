#pragma once

#include "canvas/LineLayout.h"

namespace Engine {

// Children one below the other.
class VerticalLayout : public LineLayout {
 public:
  VerticalLayout() : LineLayout(Axis::Vertical) {}
};

}  // namespace Engine
