#include "core/features/FeatureDependencyChecker.h"

#include <algorithm>

#include "application/Log.h"

namespace Quenvale::GameCore::FeatureDependencyChecker {

bool CheckDependencies(const IFeatureStorage& features, const std::vector<FeatureDependencyType>& mask) {
  return std::ranges::all_of(mask, [&](auto kind) { return CheckFeatureInitialized(features, kind); });
}

bool CheckFeatureInitialized(const IFeatureStorage& features, FeatureDependencyType kind) {
  const auto& all = features.AllFeatures();
  const auto found = std::ranges::find(all, kind, &Feature::Kind);
  return found == all.end() || (*found)->InitState() == InitializeState::Initialized;
}

bool CheckCyclicDependencies(const std::vector<std::unique_ptr<Feature>>& features) {
  const auto waitsFor = [&](FeatureDependencyType kind, FeatureDependencyType other) {
    const auto found = std::ranges::find(features, kind, &Feature::Kind);
    return found != features.end() && std::ranges::count((*found)->DependencyMask(), other) > 0;
  };
  for (const auto& feature : features) {
    for (const FeatureDependencyType other : feature->DependencyMask()) {
      if (!waitsFor(other, feature->Kind())) continue;
      Engine::Log::Error("", "Features have cyclic dependencies!\n[" + Engine::NameOf(feature->Kind()) +
                                 "] <-> [" + Engine::NameOf(other) + "]");
      return true;
    }
  }
  return false;
}

}  // namespace Quenvale::GameCore::FeatureDependencyChecker
