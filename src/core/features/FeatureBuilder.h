#pragma once

#include <functional>
#include <memory>
#include <source_location>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"

namespace Quenvale::GameCore {

class IAppEvents;

// Adds a feature to the registry, at its fixed place in the order. Each feature does this in its own .cpp:
//
//   const FeatureBuilder builder(FeatureDependencyType::Ads, [](const GCConfig& config, IAppEvents& events) {
//     return BuildWhenEnabled<AdsFeature, AdsFeatureConfig>(config, "ads", events);
//   });
class FeatureBuilder {
 public:
  // Gives null if the settings leave the feature out.
  using Build = std::function<std::unique_ptr<Feature>(const GCConfig& config, IAppEvents& appEvents)>;

  FeatureBuilder(FeatureDependencyType kind, Build build,
                 std::source_location place = std::source_location::current());

  static const std::vector<const FeatureBuilder*>& All();

  FeatureDependencyType kind;
  Build build;
  std::source_location place;
};

// Null unless the settings enable the feature.
template <class T, class Config, class... Rest>
std::unique_ptr<Feature> BuildWhenEnabled(const GCConfig& config, const std::string& record, Rest&... rest) {
  const Config* found = config.Find<Config>(record);
  return found && found->enabled ? std::make_unique<T>(*found, rest...) : nullptr;
}

}  // namespace Quenvale::GameCore
