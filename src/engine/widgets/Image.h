#pragma once

#include "canvas/Graphic.h"
#include "canvas/LayoutSizes.h"
#include "pictures/SpriteHandle.h"

namespace Engine {

// Shows a sprite in its object's rectangle; without one, the rectangle in plain colour.
class Image : public Graphic, public LayoutSizes {
 public:
  enum class Mode {
    Simple,  // stretched
    Sliced,  // the borders keep their size
    Tiled,   // repeated in its natural size, from the lower left corner
    Filled   // only a part of it, as progress goes on
  };
  enum class FillWay { Horizontal, Vertical, Radial90, Radial180, Radial360 };
  // Where filling starts. A quarter turns about a corner, a half about the middle of an edge.
  enum class FillOrigin { Left, Right, Bottom, Top, BottomLeft, BottomRight, TopLeft, TopRight };

  const SpriteHandle& GetSprite() const { return sprite; }
  void SetSprite(SpriteHandle newSprite);
  Mode GetMode() const { return mode; }
  void SetMode(Mode newMode);

  void SetFillAmount(float amount);  // from 0 to 1
  void SetFill(FillWay way, FillOrigin origin, bool clockwise = true);

  // The look of what is locked.
  void SetGrey(bool grey) { isGrey = grey; }
  // Gives the rectangle the size of the sprite.
  void SetNativeSize();

  LayoutSize SizeAlong(Axis axis) const override;

  bool IsOpaque() const override { return !sprite && mode != Mode::Filled && Alpha() >= 1; }
  std::optional<Rectangle> Reach() const override;
  void Draw(Painter& painter) override;
  void CopyLooks(const Graphic& original) override;
  void Describe(Fields& field) override;

 private:
  // Not before: its parents' start hooks hide much of what a template shows.
  void OnStart() override { ReadAhead(sprite); }
  void OnEnabled() override { ReadShown(); }
  void ReadShown() const;

  Rectangle DrawnArea() const;
  void DrawSprite(Painter& painter, const Rectangle& area) const;
  // A part of the picture, in shares of the whole from the lower left.
  void DrawPart(Painter& painter, const Rectangle& area, const Rectangle& part) const;
  void DrawFilled(Painter& painter, const Rectangle& area) const;
  void DrawSector(Painter& painter, const Rectangle& area, Vector2 origin, float degrees) const;

  SpriteHandle sprite;
  Mode mode = Mode::Simple;
  FillWay fillWay = FillWay::Horizontal;
  FillOrigin fillOrigin = FillOrigin::Left;
  bool fillsClockwise = true;
  float fillAmount = 1;
  bool keepsAspect = false;  // as large as fits the rectangle without distortion, if simple or filled
  bool isGrey = false;
};
ENGINE_NAMES(Image::Mode, Simple, Sliced, Tiled, Filled)
ENGINE_NAMES(Image::FillWay, Horizontal, Vertical, Radial90, Radial180, Radial360)
ENGINE_NAMES(Image::FillOrigin, Left, Right, Bottom, Top, BottomLeft, BottomRight, TopLeft, TopRight)

}  // namespace Engine
