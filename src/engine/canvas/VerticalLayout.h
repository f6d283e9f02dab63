/*
 * Stacks children from top to bottom by fixing LineLayout's direction.
 */
#pragma once

#include "canvas/LineLayout.h"

namespace Engine {

class VerticalLayout : public LineLayout {
 public:
  VerticalLayout() : LineLayout(Axis::Vertical) {}
};

}  // namespace Engine
