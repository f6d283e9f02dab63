#pragma once

#include "data/Settings.h"
#include "navigation/fitting/scales/Scale.h"

namespace Quenvale::Resolutor {

// Settings that choose a scale for the device.
class ScaleSelector : public Engine::SettingsObject {
 public:
  virtual Scale CurrentScale() = 0;
  virtual void DetectScale() {}
};

// Looks at the device once, when it is first asked, and again only on demand.
class DetectingScaleSelector : public ScaleSelector {
 public:
  Scale CurrentScale() final {
    if (scale == Scale::Undefined) DetectScale();
    return scale;
  }
  void DetectScale() final { scale = Detect(); }

 protected:
  virtual Scale Detect() const = 0;

 private:
  Scale scale = Scale::Undefined;
};

}  // namespace Quenvale::Resolutor
