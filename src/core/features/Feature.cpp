#include "core/features/Feature.h"

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "data/TypeRegister.h"

namespace Quenvale::GameCore {

const std::string& Feature::Name() const {
  if (!name.empty()) return name;
  const std::string type = Engine::ReadableName(typeid(*this));
  return name = type.substr(type.rfind('.') + 1);
}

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
  throw FeatureNotConnectedException(Name());
}

void Feature::Initialized() {
  if (initState != InitializeState::Initializing) return;
  initState = InitializeState::Initialized;
  Logger::Log(Name(), "Initialized");
  FeatureInitialized.Raise();
}

void Feature::NotInitialized() {
  if (initState != InitializeState::Initializing) return;
  initState = InitializeState::NotInitialized;
  Logger::Log(Name(), "Not initialized");
}

}  // namespace Quenvale::GameCore
