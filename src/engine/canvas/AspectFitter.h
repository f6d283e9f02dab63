#pragma once

#include "canvas/LayoutController.h"

namespace Engine {

// Keeps the proportions of its object.
class AspectFitter final : public LayoutController {
 public:
  enum class Mode {
    None,
    WidthControlsHeight,
    HeightControlsWidth,
    FitInParent,    // the largest size that fits
    EnvelopeParent  // the smallest size that covers the parent
  };

  void SetMode(Mode newMode);
  void SetRatio(float widthByHeight);

  void LayOutHorizontally() override;
  void LayOutVertically() override;

  void Describe(Fields& field) override;

 protected:
  void AddInputs(LayoutInputs& inputs) override;

 private:
  void FitToParent();

  Mode mode = Mode::None;
  float ratio = 1;
};
ENGINE_NAMES(AspectFitter::Mode, None, WidthControlsHeight, HeightControlsWidth, FitInParent, EnvelopeParent)

}  // namespace Engine
