#pragma once

#include "pictures/Painter.h"

namespace Engine {

// Ways to fill a rectangle that doesn't have the sprite's natural size. Positions are local points.

// The border keeps its thickness, the rest is stretched. Without its center only the border is drawn.
void DrawSliced(Painter& painter, const Sprite& sprite, const Rectangle& target, Color color,
                bool withCenter = true);
// Repeats the sprite at its natural size, from the lower left corner.
void DrawTiled(Painter& painter, const Sprite& sprite, const Rectangle& target, Color color);

}  // namespace Engine
