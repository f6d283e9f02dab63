#pragma once

#include <string>

#include "navigation/fitting/scales/IScaleSelector.h"
#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Quenvale::SafeArea {

// The part of the screen that cut-outs, round corners and system bars leave free, as the device reports it:
// pixels from the lower left.
Engine::Rectangle ScreenSafeArea();

// Gives the safe area and the scale of the canvas to all SafeAreaElements with the same key.
class SafeAreaData final : public Engine::Component {
 public:
  const std::string& Key() const { return key; }
  void SetKey(const std::string& newKey);
  // The safe area with equal margins left and right, so that centred things stay centred.
  Engine::Rectangle Area() const;
  float ScaleFactor() const;
  float BottomSafeAreaFactor() const { return bottomSafeAreaFactor; }
  Engine::Ref<Resolutor::IScaleSelector> ScaleSelector() const;  // may be null

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  Engine::OptionalRef<Resolutor::IScaleSelector> scaleSelector;  // if it isn't set, the one on the object
  std::string key;
  float bottomSafeAreaFactor = 1;
};

}  // namespace Quenvale::SafeArea
