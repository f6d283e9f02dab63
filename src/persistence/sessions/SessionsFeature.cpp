#include "persistence/sessions/SessionsFeature.h"

#include "application/Guid.h"
#include "core/features/FeatureBuilder.h"

namespace Quenvale::GameCore::Features::Sessions {
namespace {

const FeatureBuilder sessionsBuilder(FeatureDependencyType::Sessions, [](const GCConfig&, IAppEvents&) {
  return std::make_unique<SessionsFeature>();
});

}  // namespace

Engine::Task<> SessionsFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  sessionId = Engine::NewGuidDigits();
  co_return;
}

}  // namespace Quenvale::GameCore::Features::Sessions
