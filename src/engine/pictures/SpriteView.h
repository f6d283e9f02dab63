#pragma once

#include "pictures/SpriteHandle.h"
#include "pictures/WorldGraphic.h"

namespace Engine {

// A picture in the world, its pivot at the object's place.
class SpriteView final : public WorldGraphic {
 public:
  enum class Mode { Simple, Sliced, Tiled };

  void SetSprite(SpriteHandle newSprite);
  void SetFlipX(bool flip) { flipX = flip; }
  void SetFlipY(bool flip) { flipY = flip; }

  void SetMode(Mode newMode) { mode = newMode; }
  // In units. With Mode::Simple, always the sprite's natural size.
  Vector2 Size() const;
  void SetSize(Vector2 newSize) { size = newSize; }

  void Draw(Painter& painter) override;
  void Describe(Fields& field) override;

 private:
  // Until OnStart, ReadShown does nothing: a parent's OnStart may hide this object first.
  void OnStart() override { ReadAhead(sprite); }
  void OnEnabled() override { ReadShown(); }
  void ReadShown() const;

  SpriteHandle sprite;
  bool flipX = false;
  bool flipY = false;
  Mode mode = Mode::Simple;
  Vector2 size;
};
ENGINE_NAMES(SpriteView::Mode, Simple, Sliced, Tiled)

}  // namespace Engine
