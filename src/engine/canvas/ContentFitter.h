#pragma once

#include "canvas/LayoutController.h"

namespace Engine {

// Makes its object as large as its other components want it to be.
class ContentFitter final : public LayoutController {
 public:
  enum class Fit { Unconstrained, Minimum, Preferred };

  void SetVerticalFit(Fit fit);

  void LayOutHorizontally() override { FitAlong(Axis::Horizontal, horizontal); }
  void LayOutVertically() override { FitAlong(Axis::Vertical, vertical); }

  void Describe(Fields& field) override;

 protected:
  void AddInputs(LayoutInputs& inputs) override;

 private:
  void FitAlong(Axis axis, Fit fit);

  Fit horizontal = Fit::Unconstrained;
  Fit vertical = Fit::Unconstrained;
  WatchedSizes own;  // only the object itself
};
ENGINE_NAMES(ContentFitter::Fit, Unconstrained, Minimum, Preferred)

}  // namespace Engine
