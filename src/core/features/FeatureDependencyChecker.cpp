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
  const auto waitsFor = [](const Feature& feature, FeatureDependencyType kind) {
    const auto mask = feature.DependencyMask();
    return std::ranges::find(mask, kind) != mask.end();
  };
  for (const auto& one : features) {
    for (const auto& other : features) {
      if (!waitsFor(*one, other->Kind()) || !waitsFor(*other, one->Kind())) continue;
      Engine::Log::Error("", "Features have cyclic dependencies!\n[" + Engine::NameOf(one->Kind()) +
                                 "] <-> [" + Engine::NameOf(other->Kind()) + "]");
      return true;
    }
  }
  return false;
}

}  // namespace Quenvale::GameCore::FeatureDependencyChecker
