#include "widgets/Image.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "pictures/Painter.h"
#include "pictures/Sprite.h"
#include "pictures/SpriteShapes.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {

namespace {

const ComponentType<Image> imageType;

// From -1 at the lower left to 1 at the upper right.
Vector2 PlaceOf(Image::FillOrigin origin) {
  using enum Image::FillOrigin;
  switch (origin) {
    case Left:
      return {-1, 0};
    case Right:
      return {1, 0};
    case Bottom:
      return {0, -1};
    case Top:
      return {0, 1};
    case BottomLeft:
      return {-1, -1};
    case BottomRight:
      return {1, -1};
    case TopLeft:
      return {-1, 1};
    case TopRight:
      return {1, 1};
  }
  return {};
}

// Where a ray from `from` leaves the unit square. Angles are stretched, so that the corners always lie at 45,
// 135, 225 and 315 degrees.
Vector2 EdgeAt(Vector2 from, float degrees) {
  Vector2 way{std::cos(ToRadians(degrees)), std::sin(ToRadians(degrees))};
  way = way / std::max(std::abs(way.x), std::abs(way.y));
  const Vector2 room{way.x > 0 ? 1 - from.x : from.x, way.y > 0 ? 1 - from.y : from.y};
  return from + way * room;
}

}  // namespace

void Image::SetSprite(SpriteHandle newSprite) {
  if (sprite == newSprite) return;
  sprite = std::move(newSprite);
  MarkTreeChanged();
  ReadShown();
}

void Image::SetMode(Mode newMode) {
  if (mode == newMode) return;
  mode = newMode;
  MarkTreeChanged();
}

void Image::ReadShown() const {
  if (IsRunning() && HasStarted()) ReadAhead(sprite);
}

void Image::SetFillAmount(float amount) {
  fillAmount = std::clamp(amount, 0.0f, 1.0f);
}

void Image::SetFill(FillWay way, FillOrigin origin, bool clockwise) {
  fillWay = way;
  fillOrigin = origin;
  fillsClockwise = clockwise;
}

void Image::SetNativeSize() {
  if (sprite) Object().Rect().SetSize(sprite->size);
}

LayoutSize Image::SizeAlong(Axis axis) const {
  if (!sprite) return {};
  Vector2 size = sprite->size;
  if (mode == Mode::Sliced) {
    size = {sprite->border.left + sprite->border.right, sprite->border.bottom + sprite->border.top};
  }
  return {.minimum = 0, .preferred = Along(axis, size)};
}

std::optional<Rectangle> Image::Reach() const {
  return Object().Rect().LocalRect();
}

void Image::Draw(Painter& painter) {
  const Rectangle area = DrawnArea();
  if (area.IsEmpty()) return;
  const Painter::State before = painter.GetState();
  if (isGrey) {
    Painter::State grey = before;
    grey.isGrey = true;
    painter.SetState(grey);
  }
  DrawSprite(painter, area);
  if (isGrey) painter.SetState(before);
}

Rectangle Image::DrawnArea() const {
  const RectTransform& rect = Object().Rect();
  const Rectangle area = rect.LocalRect();
  const bool isWhole = mode == Mode::Simple || mode == Mode::Filled;
  if (!keepsAspect || !isWhole || !sprite || sprite->size.x <= 0 || sprite->size.y <= 0) return area;
  const Vector2 room = area.Size();
  const Vector2 size = sprite->size * std::min(room.x / sprite->size.x, room.y / sprite->size.y);
  return Rectangle::At(area.min + (room - size) * rect.Pivot(), size);
}

void Image::DrawSprite(Painter& painter, const Rectangle& area) const {
  if (mode == Mode::Filled) return DrawFilled(painter, area);
  if (sprite && mode == Mode::Sliced) return DrawSliced(painter, *sprite, area, GetColor());
  if (sprite && mode == Mode::Tiled) return DrawTiled(painter, *sprite, area, GetColor());
  DrawPart(painter, area, {{0, 0}, {1, 1}});
}

void Image::DrawPart(Painter& painter, const Rectangle& area, const Rectangle& part) const {
  if (area.IsEmpty()) return;
  if (!sprite) return painter.Fill(area, GetColor());
  const Rectangle& whole = sprite->source;
  const Vector2 size = whole.Size();
  const Rectangle source{{whole.min.x + part.min.x * size.x, whole.max.y - part.max.y * size.y},
                         {whole.min.x + part.max.x * size.x, whole.max.y - part.min.y * size.y}};
  painter.Draw(*sprite->texture, source, area, GetColor());
}

void Image::DrawFilled(Painter& painter, const Rectangle& area) const {
  if (fillAmount <= 0) return;
  const Vector2 origin = PlaceOf(fillOrigin);
  Rectangle part{{0, 0}, {1, 1}};
  switch (fillWay) {
    case FillWay::Horizontal:
      (origin.x > 0 ? part.min.x : part.max.x) = origin.x > 0 ? 1 - fillAmount : fillAmount;
      break;
    case FillWay::Vertical:
      (origin.y > 0 ? part.min.y : part.max.y) = origin.y > 0 ? 1 - fillAmount : fillAmount;
      break;
    case FillWay::Radial90:
      return DrawSector(painter, area, origin, 90);
    case FillWay::Radial180:
      return DrawSector(painter, area, origin, 180);
    case FillWay::Radial360:
      return DrawSector(painter, area, origin, 360);
  }
  DrawPart(painter, {area.min + part.min * area.Size(), area.min + part.max * area.Size()}, part);
}

void Image::DrawSector(Painter& painter, const Rectangle& area, Vector2 origin, float degrees) const {
  if (fillAmount >= 1) return DrawPart(painter, area, {{0, 0}, {1, 1}});

  const Vector2 middle{0.5f, 0.5f};
  const Vector2 center = degrees == 360 ? middle : middle + origin * 0.5f;
  // The middle of the whole sector points away from the origin.
  const float across = ToDegrees(std::atan2(-origin.y, -origin.x));
  const float turn = fillsClockwise ? -1.0f : 1.0f;
  const float start = across - turn * degrees / 2;
  const float sweep = degrees * fillAmount;

  std::array<Vertex, 7> vertices;
  std::array<int, 15> indices;
  int count = 0;
  const auto add = [&](Vector2 share) {
    const Rectangle source = sprite ? sprite->source : Rectangle{};
    vertices[static_cast<std::size_t>(count++)] = {
        area.min + share * area.Size(),
        {source.min.x + share.x * source.Width(), source.max.y - share.y * source.Height()},
        GetColor()};
  };
  add(center);
  add(EdgeAt(center, start));
  // Corners lie at 45 degrees and every quarter turn from there.
  const float toCorner = std::fmod(turn * (45 - start) + 720, 90.0f);
  for (float turned = toCorner; turned < sweep; turned += 90) {
    if (turned > 0) add(EdgeAt(center, start + turn * turned));
  }
  add(EdgeAt(center, start + turn * sweep));
  int used = 0;
  for (int i = 1; i + 1 < count; ++i) {
    for (const int index : {0, i, i + 1}) indices[static_cast<std::size_t>(used++)] = index;
  }
  painter.Draw(sprite ? sprite->texture.get() : nullptr,
               std::span(vertices).first(static_cast<std::size_t>(count)),
               std::span(indices).first(static_cast<std::size_t>(used)));
}

void Image::CopyLooks(const Graphic& original) {
  Graphic::CopyLooks(original);
  SetSprite(static_cast<const Image&>(original).sprite);  // needed for sprites that aren't assets
}

void Image::Describe(Fields& field) {
  Graphic::Describe(field);
  ENGINE_FIELDS(field, sprite, mode, fillWay, fillOrigin, fillsClockwise, fillAmount);
  SetFillAmount(fillAmount);
  ENGINE_FIELDS(field, keepsAspect);
  field("grey", isGrey);
  if (field.IsReading()) MarkTreeChanged();
}

}  // namespace Engine
