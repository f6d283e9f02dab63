#include "backend/VORNFeature.h"

#include <fmt/format.h>

#include "core/features/FeatureBuilder.h"
#include "core/results/Answer.h"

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
    if (NoInternetConnection()) co_return;
    throw Failure(failure.Code(), fmt::format("{}: {}", failure.Code(), failure.what()));
  }
}

}  // namespace Quenvale::GameCore::Features::Backend
