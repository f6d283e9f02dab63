#include "core/features/Feature.h"

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore {

void Feature::Initialize(const FeaturesInitOptions& initOptions, IFeatureStorage& featureStorage,
                         Block<> onSuccess, FailBlock onFail) {
  if (initState == InitializeState::Initialized) return DelegateUtils::SafeInvoke(onSuccess);
  if (initState == InitializeState::Initializing) return;
  initState = InitializeState::Initializing;
  try {
    InitProcess(initOptions, featureStorage, std::move(onSuccess), onFail);
  } catch (const std::exception& error) {
    // Nobody else would hear of it, and all that wait for this feature would wait for ever.
    NotInitialized();
    DelegateUtils::SafeInvoke(onFail, kUnknownError, error.what());
  }
}

void Feature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&, Block<>, FailBlock) {
  throw FeatureNotConnectedException(name);
}

void Feature::Initialized() {
  if (initState != InitializeState::Initializing) return;
  initState = InitializeState::Initialized;
  Logger::Log(name, "Initialized");
  FeatureInitialized.Raise();
}

void Feature::NotInitialized() {
  if (initState != InitializeState::Initializing) return;
  initState = InitializeState::NotInitialized;
  Logger::Log(name, "Not initialized");
}

}  // namespace Quenvale::GameCore
