#pragma once

#include <string>

#include "data/Settings.h"
#include "navigation/fitting/scales/IScaleSelector.h"
#include "navigation/fitting/scales/ScaleSelector.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Scaling {

// Provides the scale that settings choose.
class DpiPrefsScaler final : public Engine::Component, public Resolutor::IScaleSelector {
 public:
  Resolutor::Scale GraphicScale() const override { return selectorPrefs->CurrentScale(); }
  float CurrentScale() const override;
  void DetectScale(bool force) override;  // only the first call counts

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override { DetectScale(false); }

 private:
  std::string key;
  Engine::Settings<Resolutor::ScaleSelector> selectorPrefs;
  bool started = false;
};

}  // namespace Quenvale::GameCore::Scaling
