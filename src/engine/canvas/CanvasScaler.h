#pragma once

#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Engine {

// Chooses the scale factor of the canvas on its object.
class CanvasScaler final : public Component {
 public:
  enum class Mode { ConstantFactor, ScreenSize };
  // How the ratios of the screen's width and height to those of the reference resolution combine.
  enum class Match { WidthOrHeight, Expand, Shrink };

  // The factor that the canvas has now. Setting it counts in the mode with a constant factor.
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
