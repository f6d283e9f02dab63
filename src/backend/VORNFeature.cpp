#include "backend/VORNFeature.h"

#include <fmt/format.h>

#include "core/features/FeatureBuilder.h"
#include "core/results/Answer.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Backend {
namespace {

const FeatureBuilder vornBuilder(FeatureDependencyType::VORN, [](const GCConfig& config, IAppEvents&) {
  return BuildWhenEnabled<VORNFeature, VORNFeatureConfig>(config, "vorn");
});

}  // namespace

Engine::Task<> VORNFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  // SessionId() can still be empty here. It is set while the client reads its file, before any request.
  const auto* session = featureStorage.FindFeature<ISessionInfoProvider>();
  std::int64_t code = kUnknownError;
  std::string reason;
  try {
    co_await Start(&config.vornConfiguration, session);
    co_return;
  } catch (const Failure& failure) {
    code = failure.Code();
    reason = failure.what();
  } catch (const std::exception& error) {
    reason = error.what();
  }
  reason = fmt::format("{}: {}", code, reason);
  // `workWithoutInternet` also covers other failures, such as a damaged archive.
  const bool isPlayable = IsStarted() && config.vornConfiguration.workWithoutInternet;
  if (!isPlayable) throw Failure(code, reason);
  Logger::Log(LogTag(), "The game starts without the backend: " + reason);
}

Engine::Task<> VORNFeature::RenewFiles() {
  if (InitState() != InitializeState::Initialized) co_return;
  try {
    co_await CheckVersion();
  } catch (const std::exception& error) {
    Logger::Log(LogTag(), std::string("The files stay as they are: ") + error.what());
  }
}

}  // namespace Quenvale::GameCore::Features::Backend
