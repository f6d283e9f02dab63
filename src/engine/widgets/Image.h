#pragma once

#include "canvas/Graphic.h"
#include "canvas/LayoutSizes.h"
#include "pictures/SpriteHandle.h"

namespace Engine {

// Shows a sprite in its object's rectangle, or plain colour if there is no sprite.
class Image : public Graphic, public LayoutSizes {
 public:
  enum class Mode {
    Simple,  // stretched
    Sliced,  // the borders keep their size
    Tiled,   // repeated in its natural size, from the lower left corner
    Filled   // only a part of it, such as for a progress bar
  };
  enum class FillWay { Horizontal, Vertical, Radial90, Radial180, Radial360 };
  // Where filling starts. Radial90 turns about a corner, Radial180 about the middle of an edge.
  enum class FillOrigin { Left, Right, Bottom, Top, BottomLeft, BottomRight, TopLeft, TopRight };

  const SpriteHandle& GetSprite() const { return sprite; }
  void SetSprite(SpriteHandle newSprite);
  Mode GetMode() const { return mode; }
  void SetMode(Mode newMode);

  void SetFillAmount(float amount);  // from 0 to 1
  void SetFill(FillWay way, FillOrigin origin, bool clockwise = true);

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
  // The sprite isn't read earlier, since parents' start hooks hide much of what a template shows.
  void OnStart() override { ReadAhead(sprite); }
  void OnEnabled() override { ReadShown(); }
  void ReadShown() const;

  Rectangle DrawnArea() const;
  void DrawSprite(Painter& painter, const Rectangle& area) const;
  // The part is given in shares of the whole picture, from the lower left.
  void DrawPart(Painter& painter, const Rectangle& area, const Rectangle& part) const;
  void DrawFilled(Painter& painter, const Rectangle& area) const;
  void DrawSector(Painter& painter, const Rectangle& area, Vector2 origin, float degrees) const;

  SpriteHandle sprite;
  Mode mode = Mode::Simple;
  FillWay fillWay = FillWay::Horizontal;
  FillOrigin fillOrigin = FillOrigin::Left;
  bool fillsClockwise = true;
  float fillAmount = 1;
  bool keepsAspect = false;  // in the modes Simple and Filled
  bool isGrey = false;
};
ENGINE_NAMES(Image::Mode, Simple, Sliced, Tiled, Filled)
ENGINE_NAMES(Image::FillWay, Horizontal, Vertical, Radial90, Radial180, Radial360)
ENGINE_NAMES(Image::FillOrigin, Left, Right, Bottom, Top, BottomLeft, BottomRight, TopLeft, TopRight)

}  // namespace Engine
