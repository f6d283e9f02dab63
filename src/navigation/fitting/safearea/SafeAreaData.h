#pragma once

#include <string>

#include "navigation/fitting/scales/IScaleSelector.h"
#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Quenvale::SafeArea {

// The part of the screen that cut-outs, round corners and system bars leave free, as the device reports it:
// pixels from the lower left.
Engine::Rectangle ScreenSafeArea();

// Tells the elements with its key of the safe area and of their canvas's scale.
class SafeAreaData final : public Engine::Component {
 public:
  const std::string& Key() const { return key; }
  void SetKey(const std::string& newKey);
  // As far from the left as from the right, so that what is centred stays so.
  Engine::Rectangle Area() const;
  float ScaleFactor() const;
  float BottomSafeAreaFactor() const { return bottomSafeAreaFactor; }
  Engine::Ref<Resolutor::IScaleSelector> ScaleSelector() const;  // may be none

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  Engine::OptionalRef<Resolutor::IScaleSelector> scaleSelector;  // otherwise the one on the object
  std::string key;
  float bottomSafeAreaFactor = 1;
};

}  // namespace Quenvale::SafeArea
