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

// The pixels of `source` that are drawn on `part`, a part of the target; at least one.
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

SDL_Vertex Middle(const SDL_Vertex& a, const SDL_Vertex& b) {
  const auto half = [](auto x, auto y) { return static_cast<decltype(x)>((x + y) / 2); };
  return {{half(a.position.x, b.position.x), half(a.position.y, b.position.y)},
          {half(a.color.r, b.color.r), half(a.color.g, b.color.g), half(a.color.b, b.color.b),
           half(a.color.a, b.color.a)},
          {half(a.tex_coord.x, b.tex_coord.x), half(a.tex_coord.y, b.tex_coord.y)}};
}

// In square pixels. Without a graphics card, SDL multiplies eight times a triangle's area by places in the
// texture, in 32 bits. If that overflows, it draws nonsense or reads outside of the texture.
float LargestTriangle(SDL_Texture* texture) {
  int width = 1;
  int height = 1;
  SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
  return 200'000'000.0f / static_cast<float>(std::max(width, height));
}

float AreaOf(const SDL_FPoint& a, const SDL_FPoint& b, const SDL_FPoint& c) {
  return std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2;
}

// Halves the triangle across its longest side until no piece is larger than `largest` or `cutsLeft` is 0.
void AddPieces(std::vector<SDL_Vertex>& pieces, const SDL_Vertex& a, const SDL_Vertex& b, const SDL_Vertex& c,
               float largest, int cutsLeft = 10) {
  if (cutsLeft == 0 || AreaOf(a.position, b.position, c.position) <= largest) {
    return void(pieces.insert(pieces.end(), {a, b, c}));
  }
  const auto length = [](const SDL_Vertex& from, const SDL_Vertex& to) {
    return std::hypot(to.position.x - from.position.x, to.position.y - from.position.y);
  };
  const auto cut = [&](const SDL_Vertex& from, const SDL_Vertex& to, const SDL_Vertex& across) {
    const SDL_Vertex middle = Middle(from, to);
    AddPieces(pieces, from, middle, across, largest, cutsLeft - 1);
    AddPieces(pieces, middle, to, across, largest, cutsLeft - 1);
  };
  const float longest = std::max({length(a, b), length(b, c), length(c, a)});
  if (length(a, b) == longest) return cut(a, b, c);
  length(b, c) == longest ? cut(b, c, a) : cut(c, a, b);
}

}  // namespace

Painter::Output::Output(std::shared_ptr<Engine::Renderer> renderer, const Placement& fromScreen)
    : renderer(std::move(renderer)), fromScreen(fromScreen) {}

// Without a graphics card, SDL takes a picture that is turned by 90 degrees for an upright one and distorts
// it. So it is tilted a little, by less than anybody sees.
Placement Painter::Output::Place(const Placement& onScreen) const {
  constexpr float kTilt = 0.0005f;
  Placement place = fromScreen * onScreen;
  const bool isTurnedByQuarter = std::abs(place.right.x) < kTilt * std::abs(place.right.y);
  if (renderer->IsSoftware() && isTurnedByQuarter) place.right.x = kTilt * place.right.y;
  return place;
}

bool Painter::Output::Prepare(const Rectangle& wanted, std::span<const SDL_Vertex> area) {
  if (wanted != screenClip) {
    screenClip = wanted;
    clip = ToWholePoints(fromScreen.Apply(wanted.min), fromScreen.Apply(wanted.max));
    if (wanted.IsEmpty()) clip.w = clip.h = 0;
    renderer->SetClip(clip);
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
  if (indices.empty()) return;
  const auto at = [&](std::size_t i) -> const SDL_Vertex& {
    return vertices[static_cast<std::size_t>(indices[i])];
  };
  const bool isLimited = renderer->IsSoftware() && texture;
  const float largest = isLimited ? LargestTriangle(texture) : INFINITY;
  bool areSmall = true;
  for (std::size_t i = 0; isLimited && areSmall && i + 2 < indices.size(); i += 3) {
    areSmall = AreaOf(at(i).position, at(i + 1).position, at(i + 2).position) <= largest;
  }
  if (areSmall) return renderer->AddTriangles(texture, vertices, indices);
  std::vector<SDL_Vertex> pieces;
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    AddPieces(pieces, at(i), at(i + 1), at(i + 2), largest);
  }
  renderer->AddTriangles(texture, pieces, {});
}

void Painter::Output::DrawQuad(SDL_Texture* texture, const Rectangle& source,
                               std::span<const SDL_Vertex, 4> corners) {
  const SDL_FPoint from = corners[3].position;  // upper left
  const SDL_FPoint to = corners[1].position;    // lower right
  const bool isUpright = corners[0].position.x == from.x && corners[2].position.y == from.y &&
                         corners[0].position.y == to.y && corners[2].position.x == to.x;
  // Without a graphics card, copied rectangles are much faster than triangles.
  if (renderer->IsSoftware() && isUpright && to.x > from.x && to.y > from.y)
    return DrawUpright(texture, source, {from.x, from.y, to.x - from.x, to.y - from.y}, corners[0].color);
  constexpr std::array<int, 6> indices{0, 1, 2, 0, 2, 3};
  DrawTriangles(texture, corners, indices);
}

void Painter::Output::DrawUpright(SDL_Texture* texture, const Rectangle& source, const SDL_FRect& target,
                                  SDL_Color color) {
  // Rounded to whole pixels, so that neighbours meet without a gap.
  const SDL_Rect whole = ToWholePoints({target.x, target.y}, {target.x + target.w, target.y + target.h});
  if (!texture) return renderer->AddRectangle(nullptr, {}, whole, color);
  // SDL would cut the picture to the clip, too, but could round the source of a small part to no pixels.
  SDL_Rect visible;
  if (!SDL_IntersectRect(&whole, &clip, &visible)) return;
  renderer->AddRectangle(texture, FindPart(source, whole, visible), visible, color);
}

}  // namespace Engine
