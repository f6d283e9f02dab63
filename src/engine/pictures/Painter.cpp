#include "pictures/Painter.h"

#include <algorithm>
#include <array>

#include "pictures/PainterOutput.h"

namespace Engine {
namespace {

SDL_Color ToBytes(Color color) {
  const auto byte = [](float part) {
    return static_cast<std::uint8_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f);
  };
  return {byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
}

// SDL wants places in a texture as shares of its size, not in pixels.
SDL_FPoint ToShare(Vector2 source, const Texture* texture) {
  if (!texture) return {};
  return {source.x / static_cast<float>(texture->Width()), source.y / static_cast<float>(texture->Height())};
}

}  // namespace

Painter::Painter() = default;
Painter::~Painter() = default;

Color Painter::Shade(Color color) const {
  color.a *= state.alpha;
  if (!state.isGrey) return color;
  const float light = color.r * 0.3f + color.g * 0.59f + color.b * 0.11f;
  return {light, light, light, color.a};
}

void Painter::Fill(const Rectangle& area, Color color) {
  DrawQuad(nullptr, {}, area, color);
}

void Painter::Draw(const Texture& texture, const Rectangle& source, const Rectangle& target, Color color) {
  DrawQuad(&texture, source, target, color);
}

void Painter::DrawQuad(const Texture* texture, const Rectangle& source, const Rectangle& target,
                       Color color) {
  const SDL_Color shade = ToBytes(Shade(color));
  if (!output || shade.a == 0) return;

  const Placement placement = output->Place(state.placement);
  const auto corner = [&](float x, float y, float sourceX, float sourceY) -> SDL_Vertex {
    const Vector2 place = placement.Apply({x, y});
    return {{place.x, place.y}, shade, ToShare({sourceX, sourceY}, texture)};
  };
  const std::array<SDL_Vertex, 4> corners{corner(target.min.x, target.min.y, source.min.x, source.max.y),
                                          corner(target.max.x, target.min.y, source.max.x, source.max.y),
                                          corner(target.max.x, target.max.y, source.max.x, source.min.y),
                                          corner(target.min.x, target.max.y, source.min.x, source.min.y)};
  if (!output->Prepare(state.clip, corners)) return;
  output->DrawQuad(texture ? texture->For(output->Renderer(), state.isGrey) : nullptr, source, corners);
}

void Painter::Draw(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices) {
  if (!output || state.alpha <= 0) return;

  const Placement placement = output->Place(state.placement);
  output->vertices.clear();
  for (const Vertex& vertex : vertices) {
    const Vector2 place = placement.Apply(vertex.position);
    output->vertices.push_back(
        {{place.x, place.y}, ToBytes(Shade(vertex.color)), ToShare(vertex.source, texture)});
  }
  if (!output->Prepare(state.clip, output->vertices)) return;
  output->DrawTriangles(texture ? texture->For(output->Renderer(), state.isGrey) : nullptr, output->vertices,
                        indices);
}

}  // namespace Engine
