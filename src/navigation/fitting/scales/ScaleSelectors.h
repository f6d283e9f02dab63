#pragma once

#include <cstdint>
#include <vector>

#include "navigation/fitting/scales/ScaleSelector.h"
#include "scene/Geometry.h"

namespace Quenvale::Resolutor {

class ConstantScaleSelector final : public ScaleSelector {
 public:
  Scale CurrentScale() override { return scale; }
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, scale); }

 private:
  Scale scale = Scale::Undefined;
};

// Chooses by how much wider or higher the screen is than a reference, whichever is more. The first rule that
// fits decides, or else `reserveSelector`; without that, the smallest scale is used.
class DpiBasedScaleSelector final : public DetectingScaleSelector {
 public:
  enum class Rule : std::int32_t { Less = 1, Great = 2, Equal = 4, LessOrEqual = 5, GreatOrEqual = 6 };

  void Describe(Engine::Fields& field) override;

 protected:
  Scale Detect() const override;

 private:
  struct ScalingRule {
    float dpiValue = 0;
    Rule rule = Rule::Equal;
    Scale scale = Scale::Undefined;

    bool Holds(float ratio) const;
    void Describe(Engine::Fields& field);
  };

  Engine::Settings<ScaleSelector> reserveSelector;
  Engine::Vector2 referenceResolution{320, 568};
  std::vector<ScalingRule> rules;
};
ENGINE_NAMES(DpiBasedScaleSelector::Rule, Less, Great, Equal, LessOrEqual, GreatOrEqual)

class MemoryBasedSelector final : public DetectingScaleSelector {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  Scale Detect() const override;

 private:
  std::int32_t minMemoryMB = 512;
  Engine::Settings<ScaleSelector> lessMemorySelector;  // also for exactly `minMemoryMB`
  Engine::Settings<ScaleSelector> moreMemorySelector;
};

class PlatformSelector final : public DetectingScaleSelector {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  Scale Detect() const override;

 private:
  Engine::Settings<ScaleSelector> androidSelector;
  Engine::Settings<ScaleSelector> iOSSelector;  // for iPhones; this program never uses it
};

}  // namespace Quenvale::Resolutor
