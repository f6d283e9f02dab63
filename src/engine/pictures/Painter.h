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

// Draws onto the screen. Positions are local points: the placement leads from there to screen pixels, y
// upwards. Whoever walks a tree saves the state before it goes down and restores it afterwards.
class Painter {
 public:
  struct State {
    Placement placement;
    float alpha = 1;
    Rectangle clip;       // screen pixels; nothing outside is drawn
    bool isGrey = false;  // the locked look
  };

  const State& GetState() const { return state; }
  void SetState(const State& newState) { state = newState; }

  void Fill(const Rectangle& area, Color color);
  void Draw(const Texture& texture, const Rectangle& source, const Rectangle& target, Color color);
  void Draw(const Sprite& sprite, const Rectangle& target, Color color) {
    Draw(*sprite.texture, sprite.source, target, color);
  }
  // Three indices a triangle; without a texture, plain colours.
  void Draw(const Texture* texture, std::span<const Vertex> vertices, std::span<const int> indices);

  Painter();
  ~Painter();

 private:
  friend class Screen;
  class Output;

  void DrawQuad(const Texture* texture, const Rectangle& source, const Rectangle& target, Color color);
  // With the state's alpha and greyness.
  Color Shade(Color color) const;

  State state;
  std::unique_ptr<Output> output;  // none: all that is drawn goes nowhere
};

}  // namespace Engine
