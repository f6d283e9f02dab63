#include "widgets/RawImage.h"

#include "pictures/Painter.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {

namespace {

const ComponentType<RawImage> rawImageType;

}  // namespace

std::optional<Rectangle> RawImage::Reach() const {
  return Object().Rect().LocalRect();
}

void RawImage::Draw(Painter& painter) {
  const Rectangle area = Object().Rect().LocalRect();
  if (!texture) return painter.Fill(area, GetColor());

  const Vector2 size{static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
  const Rectangle pixels{{source.min.x * size.x, (1 - source.max.y) * size.y},
                         {source.max.x * size.x, (1 - source.min.y) * size.y}};
  painter.Draw(*texture, pixels, area, GetColor());
}

void RawImage::CopyLooks(const Graphic& original) {
  Graphic::CopyLooks(original);
  texture = static_cast<const RawImage&>(original).texture;
}

void RawImage::Describe(Fields& field) {
  Graphic::Describe(field);
  ENGINE_FIELDS(field, source);
}

}  // namespace Engine
