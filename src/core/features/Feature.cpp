/*
 * Runs the start of a feature as a small state machine and reports how it ended. Initialize sets
 * the state to Initializing and runs the subclass's InitProcess; success leads to Initialized, and
 * failure back to NotInitialized, from where a new attempt is possible.
 */
#include "core/features/Feature.h"

#include "core/results/Answer.h"
#include "core/results/Logger.h"
#include "data/TypeRegister.h"

namespace Quenvale::GameCore {

const std::string& Feature::Name() const {
  if (!name.empty()) return name;
  const std::string type = Engine::ReadableName(typeid(*this));
  // Keeps what follows the last dot, or the whole name if there is none, since npos + 1 is 0. The
  // result is stored for later calls.
  return name = type.substr(type.rfind('.') + 1);
}

void Feature::Initialize(const FeaturesInitOptions& initOptions, IFeatureStorage& featureStorage,
                         Block<> onSuccess, FailBlock onFail) {
  if (initState == InitializeState::Initialized) return DelegateUtils::SafeInvoke(onSuccess);
  if (initState == InitializeState::Initializing) return;
  initState = InitializeState::Initializing;

  const auto succeed = [this, onSuccess = std::move(onSuccess)] {
    // The state changes and FeatureInitialized is raised before the caller's callback runs.
    Initialized();
    DelegateUtils::SafeInvoke(onSuccess);
  };
  const auto fail = [this, onFail = std::move(onFail)](std::int64_t code, const std::string& message) {
    NotInitialized();
    DelegateUtils::SafeInvoke(onFail, code, message);
  };
  Report(InitProcess(initOptions, featureStorage), Engine::Bound(*this, succeed), Engine::Bound(*this, fail));
}

Engine::Task<> Feature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  throw FeatureNotConnectedException(Name());
  // Never reached, but it makes this function a coroutine, so the exception ends up in the task
  // instead of leaving the call in Initialize.
  co_return;
}

void Feature::Initialized() {
  initState = InitializeState::Initialized;
  Logger::Log(Name(), "Initialized");
  FeatureInitialized.Raise();
}

void Feature::NotInitialized() {
  initState = InitializeState::NotInitialized;
  Logger::Log(Name(), "Not initialized");
}

void IFeatureStorage::ThrowMissing(const std::type_info& type) {
  throw std::runtime_error("The game can't do without " + Engine::ReadableName(type) +
                           ", which assets/features leave out");
}

}  // namespace Quenvale::GameCore
