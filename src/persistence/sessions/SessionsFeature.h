#pragma once

#include <string>

#include "core/adapters/ISessionInfoProvider.h"
#include "core/features/Feature.h"

namespace Quenvale::GameCore::Features::Sessions {

// Gives each run of the program an id of its own, so that servers know which requests belong together.
class SessionsFeature final : public Feature, public ISessionInfoProvider {
 public:
  SessionsFeature() : Feature(FeatureDependencyType::Sessions, "Sessions Feature") {}

  // 32 hexadecimal digits; empty before the feature has started.
  std::string SessionId() const override { return sessionId; }

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  std::string sessionId;
};

struct SessionsFeatureExtensions {
  static SessionsFeature* Sessions(const IFeatureStorage& storage) {
    return storage.FindFeature<SessionsFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Sessions
