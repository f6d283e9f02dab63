#include "backend/VORNFeature.h"

#include <fmt/format.h>

#include "core/features/FeatureBuilder.h"
#include "core/results/Answer.h"
#include "core/results/Logger.h"

namespace Quenvale::GameCore::Features::Backend {
namespace {

const FeatureBuilder builder(FeatureDependencyType::VORN, [](const GCConfig& config, IAppEvents&) {
  return BuildWhenEnabled<VORNFeature, VORNFeatureConfig>(config, "vorn");
});

}  // namespace

Engine::Task<> VORNFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  // The session has no id yet, but it has one before the first request: the client reads its file first.
  const auto* session = featureStorage.FindFeature<ISessionInfoProvider>();
  try {
    co_await Start(&config.vornConfiguration, session);
  } catch (const Failure& failure) {
    const std::string reason = fmt::format("{}: {}", failure.Code(), failure.what());
    // What is missing then is no more than without a connection, be it that an archive of files was spoilt.
    const bool isPlayable = IsStarted() && config.vornConfiguration.workWithoutInternet;
    if (!isPlayable) throw Failure(failure.Code(), reason);
    Logger::Log(LogTag(), "The game starts without the backend: " + reason);
  }
}

}  // namespace Quenvale::GameCore::Features::Backend
