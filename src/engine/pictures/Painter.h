#pragma once

#include <memory>
#include <span>

#include "pictures/Sprite.h"
#include "pictures/Texture.h"
#include "scene/Color.h"
#include "scene/Geometry.h"

namespace Engine {

struct Vertex {
  Vector2 position;
  Vector2 source;  // in the texture's pixels, y downwards
  Color color;
};

// Draws onto the screen. Positions are local points, which the state's placement turns into screen pixels, y
// upwards.
class Painter {
 public:
  struct State {
    Placement placement;
    float alpha = 1;
    Rectangle clip;  // screen pixels; nothing outside is drawn
    bool isGrey = false;
  };

  const State& GetState() const { return state; }
  void SetState(const State& newState) { state = newState; }

  void Fill(const Rectangle& area, Color color);
  void Draw(const Texture& texture, const Rectangle& source, const Rectangle& target, Color color);
  void Draw(const Sprite& sprite, const Rectangle& target, Color color) {
    Draw(*sprite.texture, sprite.source, target, color);
  }
  // Each three indices are a triangle. Without a texture, the colours of its vertices fill it.
  void Draw(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices);

  Painter();
  ~Painter();

 private:
  friend class Screen;
  class Output;

  void DrawQuad(const Texture* texture, const Rectangle& source, const Rectangle& target, Color color);
  Color Shade(Color color) const;

  State state;
  std::unique_ptr<Output> output;  // null: nothing is drawn
};

}  // namespace Engine
