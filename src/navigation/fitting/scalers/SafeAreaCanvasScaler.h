#pragma once

#include <string>

#include "navigation/fitting/scales/IScaleSelector.h"
#include "scene/Component.h"
#include "scene/Geometry.h"

namespace Quenvale::GameCore::Scaling {

// Provides the factor at which the reference resolution fits the screen, but leaves the canvas as it is. The
// game's start calls DetectScale(true) before the resource caches need the factor.
class SafeAreaCanvasScaler final : public Engine::Component, public Resolutor::IScaleSelector {
 public:
  Resolutor::Scale GraphicScale() const override { return Resolutor::ScaleUtils::Fitting(currentScale); }
  float CurrentScale() const override { return currentScale; }
  void DetectScale(bool force) override {
    if (force) Detect();
  }
  void SetKey(std::string newKey) { key = std::move(newKey); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override { Detect(); }

 private:
  void Detect();

  std::string key;
  Engine::Vector2 referenceResolution{320, 568};
  float minScale = 2;
  float currentScale = 0;
};

}  // namespace Quenvale::GameCore::Scaling
