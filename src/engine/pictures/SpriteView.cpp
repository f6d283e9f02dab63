#include "pictures/SpriteView.h"

#include "pictures/Painter.h"
#include "pictures/Sprite.h"
#include "pictures/SpriteShapes.h"
#include "scene/ComponentType.h"

namespace Engine {
namespace {

const ComponentType<SpriteView> spriteViewType;

}  // namespace

void SpriteView::SetSprite(SpriteHandle newSprite) {
  sprite = std::move(newSprite);
  ReadShown();
}

void SpriteView::ReadShown() const {
  if (IsRunning() && HasStarted()) ReadAhead(sprite);
}

Vector2 SpriteView::Size() const {
  if (mode != Mode::Simple) return size;
  return sprite ? sprite->size : Vector2{};
}

void SpriteView::Draw(Painter& painter) {
  if (!sprite) return;
  if (flipX || flipY) {
    Painter::State state = painter.GetState();
    state.placement = state.placement * Placement{{flipX ? -1.0f : 1.0f, 0}, {0, flipY ? -1.0f : 1.0f}, {}};
    painter.SetState(state);
  }
  const Rectangle area = Rectangle::At(sprite->pivot * Size() * -1, Size());
  if (mode == Mode::Sliced) return DrawSliced(painter, *sprite, area, GetColor());
  if (mode == Mode::Tiled) return DrawTiled(painter, *sprite, area, GetColor());
  painter.Draw(*sprite, area, GetColor());
}

void SpriteView::Describe(Fields& field) {
  WorldGraphic::Describe(field);
  ENGINE_FIELDS(field, sprite, flipX, flipY, mode, size);
}

}  // namespace Engine
