#include "pictures/SpriteShapes.h"

#include <algorithm>
#include <array>

namespace Engine {
namespace {

// The four ends of border, middle and border between `from` and `to`. If there is too little room, the
// borders shrink in proportion.
std::array<float, 4> Slice(float from, float to, float first, float second) {
  const float share = first + second > 0 ? std::min(1.0f, std::abs(to - from) / (first + second)) : 1.0f;
  const float direction = to < from ? -1.0f : 1.0f;
  return {from, from + first * share * direction, to - second * share * direction, to};
}

}  // namespace

void DrawSliced(Painter& painter, const Sprite& sprite, const Rectangle& target, Color color,
                bool withCenter) {
  const Sprite::Border& border = sprite.border;
  if (border.IsEmpty()) return withCenter ? painter.Draw(sprite, target, color) : void();

  const Vector2 pixels = {sprite.source.Width() / sprite.size.x, sprite.source.Height() / sprite.size.y};
  const Rectangle& source = sprite.source;
  const auto x = Slice(target.min.x, target.max.x, border.left, border.right);
  const auto y = Slice(target.min.y, target.max.y, border.bottom, border.top);
  const auto sourceX = Slice(source.min.x, source.max.x, border.left * pixels.x, border.right * pixels.x);
  // The texture's rows count downwards.
  const auto sourceY = Slice(source.max.y, source.min.y, border.bottom * pixels.y, border.top * pixels.y);
  for (std::size_t row = 0; row < 3; ++row) {
    for (std::size_t column = 0; column < 3; ++column) {
      const Rectangle part{{x[column], y[row]}, {x[column + 1], y[row + 1]}};
      if (part.IsEmpty() || (row == 1 && column == 1 && !withCenter)) continue;
      painter.Draw(*sprite.texture,
                   {{sourceX[column], sourceY[row + 1]}, {sourceX[column + 1], sourceY[row]}}, part, color);
    }
  }
}

void DrawTiled(Painter& painter, const Sprite& sprite, const Rectangle& target, Color color) {
  const Vector2 size = sprite.size;
  for (float y = target.min.y; y < target.max.y; y += size.y) {
    for (float x = target.min.x; x < target.max.x; x += size.x) {
      // Sprites at the right and the upper edge are cut.
      const Vector2 share{std::min(1.0f, (target.max.x - x) / size.x),
                          std::min(1.0f, (target.max.y - y) / size.y)};
      const Rectangle& whole = sprite.source;
      const Rectangle source{{whole.min.x, whole.max.y - whole.Height() * share.y},
                             {whole.min.x + whole.Width() * share.x, whole.max.y}};
      painter.Draw(*sprite.texture, source, Rectangle::At({x, y}, size * share), color);
    }
  }
}

}  // namespace Engine
