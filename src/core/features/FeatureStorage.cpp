#include "core/features/FeatureStorage.h"

#include <fmt/format.h>

#include <algorithm>

#include "core/features/FeatureDependencyChecker.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "frame/Wait.h"

namespace Quenvale::GameCore {

FeatureStorage::~FeatureStorage() {
  start.Stop();
}

void FeatureStorage::Initialize(FeaturesInitOptions initOptions, Block<> onSuccess, FailBlock onFail,
                                Engine::Component& host) {
  if (initState != InitializeState::NotInitialized) return;
  initState = InitializeState::Initializing;
  start = host.Run(Start(
      std::make_shared<Attempt>(Attempt{std::move(initOptions), std::move(onSuccess), std::move(onFail)})));
}

Engine::Task<> FeatureStorage::Start(std::shared_ptr<Attempt> attempt) {
  co_await Engine::NextFrame();
  if (FeatureDependencyChecker::CheckCyclicDependencies(features)) co_return;

  // This also waits for features that an earlier attempt has begun to start.
  while (!AreAllInitialized()) {
    for (const auto& feature : features) {
      if (feature->InitState() != InitializeState::NotInitialized) continue;
      if (!FeatureDependencyChecker::CheckDependencies(*this, feature->DependencyMask())) continue;
      StartFeature(*feature, attempt);
      if (attempt->failed) co_return;
    }
    co_await Engine::NextFrame();
  }
  initState = InitializeState::Initialized;
  DelegateUtils::SafeInvoke(attempt->onSuccess);
}

void FeatureStorage::StartFeature(Feature& feature, const std::shared_ptr<Attempt>& attempt) {
  const auto fail = [this, &feature, attempt](std::int64_t code, const std::string& message) {
    Logger::Exception(
        fmt::format("Error init feature. Name: {}. code:{} message:{}", feature.Name(), code, message));
    Fail(*attempt);
  };
  feature.Initialize(attempt->initOptions, *this, {}, Engine::Bound(feature, fail));
}

// The log already names the reason, so onFail gets none.
void FeatureStorage::Fail(Attempt& attempt) {
  attempt.failed = true;
  start.Stop();
  initState = InitializeState::NotInitialized;
  DelegateUtils::SafeInvoke(attempt.onFail);
}

bool FeatureStorage::AreAllInitialized() const {
  return std::ranges::all_of(
      features, [](const auto& feature) { return feature->InitState() == InitializeState::Initialized; });
}

}  // namespace Quenvale::GameCore
