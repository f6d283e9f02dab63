#pragma once

#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Engine {

// Chooses the scale factor of the canvas on its object.
class CanvasScaler final : public Component {
 public:
  enum class Mode { ConstantFactor, ScreenSize };
  // Of the ratios of screen to reference width and height, Expand takes the smaller one, Shrink the larger
  // one, and WidthOrHeight a mix.
  enum class Match { WidthOrHeight, Expand, Shrink };

  // SetScaleFactor only has an effect in Mode::ConstantFactor.
  float ScaleFactor() const;
  void SetScaleFactor(float factor);
  void SetMode(Mode newMode);
  void SetReferenceResolution(Vector2 resolution);
  // 0 follows the width, 1 the height.
  float WidthOrHeight() const { return widthOrHeight; }
  void SetWidthOrHeight(float share);

  void Describe(Fields& field) override;

 protected:
  void OnCreated() override { Apply(); }

 private:
  float Choose() const;
  void Apply();

  Mode mode = Mode::ConstantFactor;
  Match match = Match::WidthOrHeight;
  float scaleFactor = 1;
  Vector2 referenceResolution{800, 600};
  float widthOrHeight = 0;
};
ENGINE_NAMES(CanvasScaler::Mode, ConstantFactor, ScreenSize)
ENGINE_NAMES(CanvasScaler::Match, WidthOrHeight, Expand, Shrink)

}  // namespace Engine
