#pragma once

#include "navigation/fitting/scales/Scale.h"

namespace Quenvale::Resolutor {

// Knows the scale of an interface while the game runs.
class IScaleSelector {
 public:
  virtual ~IScaleSelector() = default;
  virtual Scale GraphicScale() const = 0;  // of the pictures to be used
  virtual float CurrentScale() const = 0;  // the exact factor
  virtual void DetectScale(bool force) = 0;
};

}  // namespace Quenvale::Resolutor
