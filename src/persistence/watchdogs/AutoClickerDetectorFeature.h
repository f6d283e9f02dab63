#pragma once

#include <cstdint>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "scene/Geometry.h"

namespace Quenvale::GameCore::Features::AutoClickerDetector {

struct AutoClickerDetectorConfig final : FeatureConfig {
  std::int32_t numberOfCheckedClicks = 70;
  std::int32_t positionErrorTapsInUnits = 10;  // taps in a square of this side count as one spot
  std::int32_t numberOfMatchesToTrigger = 4;   // how often taps must follow the same three spots
  std::int32_t minTriggers = 3;                // suspicious checks before a report

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, enabled, numberOfCheckedClicks, positionErrorTapsInUnits, numberOfMatchesToTrigger,
                  minTriggers);
  }
};

// Reports players who seem to let a program tap for them: their taps follow the same few spots again and
// again. Nothing changes for such a player.
class AutoClickerDetectorFeature final : public Feature {
 public:
  explicit AutoClickerDetectorFeature(const AutoClickerDetectorConfig& config)
      : Feature(FeatureDependencyType::AutoClickerDetector, "AutoClickerDetector Feature"), config(config) {}

  // Where the finger was lifted, in the world.
  void AddTap(Engine::Vector2 position);

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void OnMouseButtonUp();
  void CheckIdenticalSegments();
  std::vector<int> FindSpots() const;
  bool CheckPosition(Engine::Vector2 tap, Engine::Vector2 spot) const;

  const AutoClickerDetectorConfig& config;
  std::vector<Engine::Vector2> taps;  // since the last check
  std::int32_t triggersCount = 0;     // suspicious checks since the last report
};

}  // namespace Quenvale::GameCore::Features::AutoClickerDetector
