#pragma once

#include "canvas/LineLayout.h"

namespace Engine {

// Children side by side.
class HorizontalLayout : public LineLayout {
 public:
  HorizontalLayout() : LineLayout(Axis::Horizontal) {}
};

}  // namespace Engine
