#include "pictures/PainterOutput.h"

#include <algorithm>

namespace Engine {
namespace {

SDL_Rect ToWholePoints(Vector2 a, Vector2 b) {
  const int left = static_cast<int>(std::lround(std::min(a.x, b.x)));
  const int top = static_cast<int>(std::lround(std::min(a.y, b.y)));
  const int right = static_cast<int>(std::lround(std::max(a.x, b.x)));
  const int bottom = static_cast<int>(std::lround(std::max(a.y, b.y)));
  return {left, top, right - left, bottom - top};
}

// The pixels of the source that come to lie on a part of the target; at least one.
SDL_Rect FindPart(const Rectangle& source, const SDL_Rect& target, const SDL_Rect& part) {
  const Vector2 scale{source.Width() / static_cast<float>(target.w),
                      source.Height() / static_cast<float>(target.h)};
  const auto at = [&](int x, int y) {
    return source.min + Vector2{static_cast<float>(x - target.x), static_cast<float>(y - target.y)} * scale;
  };
  SDL_Rect found = ToWholePoints(at(part.x, part.y), at(part.x + part.w, part.y + part.h));
  if (found.w == 0) found = {static_cast<int>(at(part.x, 0).x), found.y, 1, found.h};
  if (found.h == 0) found = {found.x, static_cast<int>(at(0, part.y).y), found.w, 1};
  return found;
}

// SDL's own triangles multiply four times their area by texture coordinates, in 32 bits. What is larger comes
// out with pixels from elsewhere in the texture, so it is drawn in so many parts each way.
int CountParts(const Rectangle& source, std::span<const SDL_Vertex, 4> corners) {
  constexpr double kLargest = 2e9;
  const SDL_FPoint a = corners[0].position;
  const SDL_FPoint b = corners[1].position;
  const SDL_FPoint c = corners[3].position;
  const double area = std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x));
  const double product = 4 * area * std::max(source.max.x, source.max.y);
  return std::max(1, static_cast<int>(std::ceil(std::sqrt(product / kLargest))));
}

// A point of the quad, by its shares of the way from the first corner.
SDL_Vertex PointWithin(std::span<const SDL_Vertex, 4> corners, float x, float y) {
  const auto at = [&](auto point) {
    const SDL_FPoint a = point(corners[0]), b = point(corners[1]), c = point(corners[3]);
    return SDL_FPoint{a.x + (b.x - a.x) * x + (c.x - a.x) * y, a.y + (b.y - a.y) * x + (c.y - a.y) * y};
  };
  return {at([](const SDL_Vertex& corner) { return corner.position; }), corners[0].color,
          at([](const SDL_Vertex& corner) { return corner.tex_coord; })};
}

}  // namespace

Painter::Output::Output(std::shared_ptr<SDL_Renderer> renderer, const Placement& fromScreen)
    : renderer(std::move(renderer)), fromScreen(fromScreen) {
  SDL_RendererInfo info{};
  SDL_GetRendererInfo(this->renderer.get(), &info);
  isSoftware = (info.flags & SDL_RENDERER_SOFTWARE) != 0;
}

bool Painter::Output::Prepare(const Rectangle& wanted, std::span<const SDL_Vertex> area) {
  if (wanted != screenClip) {
    screenClip = wanted;
    clip = ToWholePoints(fromScreen.Apply(wanted.min), fromScreen.Apply(wanted.max));
    if (wanted.IsEmpty()) clip.w = clip.h = 0;
    SDL_RenderSetClipRect(renderer.get(), &clip);
  }
  if (clip.w == 0 || clip.h == 0) return false;

  Vector2 min{INFINITY, INFINITY};
  Vector2 max{-INFINITY, -INFINITY};
  for (const SDL_Vertex& corner : area) {
    min = {std::min(min.x, corner.position.x), std::min(min.y, corner.position.y)};
    max = {std::max(max.x, corner.position.x), std::max(max.y, corner.position.y)};
  }
  return max.x > static_cast<float>(clip.x) && max.y > static_cast<float>(clip.y) &&
         min.x < static_cast<float>(clip.x + clip.w) && min.y < static_cast<float>(clip.y + clip.h);
}

void Painter::Output::DrawTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> vertices,
                                    std::span<const int> indices) {
  SDL_RenderGeometry(renderer.get(), texture, vertices.data(), static_cast<int>(vertices.size()),
                     indices.data(), static_cast<int>(indices.size()));
}

void Painter::Output::DrawQuad(SDL_Texture* texture, const Rectangle& source,
                               std::span<const SDL_Vertex, 4> corners) {
  const SDL_FPoint from = corners[3].position;  // upper left
  const SDL_FPoint to = corners[1].position;    // lower right
  const bool isUpright = corners[0].position.x == from.x && corners[2].position.y == from.y &&
                         corners[0].position.y == to.y && corners[2].position.x == to.x;
  // Without a graphics card, copied rectangles are much faster than triangles.
  if (isSoftware && isUpright && to.x > from.x && to.y > from.y)
    return CopyUpright(texture, source, {from.x, from.y, to.x - from.x, to.y - from.y}, corners[0].color);
  constexpr std::array<int, 6> indices{0, 1, 2, 0, 2, 3};
  const int parts = isSoftware && texture ? CountParts(source, corners) : 1;
  if (parts == 1) return DrawTriangles(texture, corners, indices);
  for (int row = 0; row < parts; ++row) {
    for (int column = 0; column < parts; ++column) {
      const auto corner = [&](int x, int y) {
        return PointWithin(corners, static_cast<float>(column + x) / static_cast<float>(parts),
                           static_cast<float>(row + y) / static_cast<float>(parts));
      };
      DrawTriangles(texture, std::array{corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)}, indices);
    }
  }
}

void Painter::Output::CopyUpright(SDL_Texture* texture, const Rectangle& source, const SDL_FRect& target,
                                  SDL_Color color) {
  // Rounded at the edges, so that neighbours meet without a gap.
  const SDL_Rect whole = ToWholePoints({target.x, target.y}, {target.x + target.w, target.y + target.h});
  if (!texture) {
    SDL_SetRenderDrawColor(renderer.get(), color.r, color.g, color.b, color.a);
    SDL_RenderFillRect(renderer.get(), &whole);
    return;
  }
  // SDL would cut it to the clip too, but round the few pixels of a stretched part to none.
  SDL_Rect visible;
  if (!SDL_IntersectRect(&whole, &clip, &visible)) return;
  const SDL_Rect part = FindPart(source, whole, visible);
  SDL_SetTextureColorMod(texture, color.r, color.g, color.b);
  SDL_SetTextureAlphaMod(texture, color.a);
  SDL_RenderCopy(renderer.get(), texture, &part, &visible);
  SDL_SetTextureColorMod(texture, 255, 255, 255);
  SDL_SetTextureAlphaMod(texture, 255);
}

}  // namespace Engine
