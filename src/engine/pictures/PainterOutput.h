#pragma once

#include <array>
#include <cmath>
#include <memory>
#include <span>
#include <vector>

#include "pictures/Painter.h"
#include "pictures/Renderer.h"

namespace Engine {

// Where a painter draws: a renderer, and the place of the game's screen on its output. Output points count
// from the top left.
class Painter::Output {
 public:
  Output(std::shared_ptr<Engine::Renderer> renderer, const Placement& fromScreen);

  const std::shared_ptr<Engine::Renderer>& Renderer() const { return renderer; }
  // Turns a placement on the screen into the one in output points.
  Placement Place(const Placement& onScreen) const;

  // Sets the clip, in screen pixels. False if nothing of `area`, in output points, would be seen.
  bool Prepare(const Rectangle& clip, std::span<const SDL_Vertex> area);

  void DrawTriangles(SDL_Texture* texture, std::span<const SDL_Vertex> vertices,
                     std::span<const int> indices);
  // Four corners: lower left, lower right, upper right, upper left.
  void DrawQuad(SDL_Texture* texture, const Rectangle& source, std::span<const SDL_Vertex, 4> corners);

  std::vector<SDL_Vertex> vertices;  // reused for each mesh, to save allocations

 private:
  void DrawUpright(SDL_Texture* texture, const Rectangle& source, const SDL_FRect& target, SDL_Color color);

  std::shared_ptr<Engine::Renderer> renderer;
  Placement fromScreen;
  Rectangle screenClip;  // the renderer's clip, in screen pixels
  SDL_Rect clip{};       // the same in output points
};

}  // namespace Engine
