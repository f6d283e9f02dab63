#pragma once

#include "canvas/LineLayout.h"

namespace Engine {

class HorizontalLayout : public LineLayout {
 public:
  HorizontalLayout() : LineLayout(Axis::Horizontal) {}
};

}  // namespace Engine
