#pragma once

#include <string>

#include "canvas/CanvasScaler.h"
#include "navigation/fitting/scales/IScaleSelector.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Scaling {

// Gives the canvas on its object a whole factor, so that pictures are drawn pixel by pixel: the largest at
// which the reference resolution fits the screen, but at least 2.
class DpiCanvasScaler final : public Engine::Component, public Resolutor::IScaleSelector {
 public:
  Resolutor::Scale GraphicScale() const override;
  float CurrentScale() const override { return scaler->ScaleFactor(); }
  void DetectScale(bool force) override;  // only the first call counts
  void SetKey(std::string newKey) { key = std::move(newKey); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override { DetectScale(false); }

 private:
  std::string key;
  Engine::Vector2 referenceResolution{320, 568};
  Engine::Ref<Engine::CanvasScaler> scaler;
  bool started = false;
};

}  // namespace Quenvale::GameCore::Scaling
