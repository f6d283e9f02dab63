#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/host/HostedFeatures.h"
#include "core/results/Callbacks.h"
#include "data/Fields.h"

namespace Quenvale::GameCore::Features::GDPR {

struct GDPRFeatureConfig {
  std::string url = "/geo/json/";  // of the service that tells in which country the player is
  std::string apiKey;              // for that service
  bool workWithoutInternet = true;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, url, apiKey, workWithoutInternet); }
};

// Where the law wants it ("included_countries" of the core defaults), the player has to agree to the terms
// before he plays. He is asked once: the preferences remember it, and the backend learns of it. Who agrees
// without a connection is signed up at the first start at which the servers know him. Of all others the
// preferences keep the country, which the list may name one day.
class GDPRFeature final : public Feature, public IHostGDPR {
 public:
  explicit GDPRFeature(GDPRFeatureConfig config)
      : Feature(FeatureDependencyType::GDPR, "GDPR Feature"), config(std::move(config)) {}

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Completes when the player may go on. He has no id before the servers know him.
  void CheckForGDPR(Block<> onComplete, const std::string& playerId) override;
  bool IsGDPRCountry(const std::string& country) const;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  Engine::Task<> Check(std::string playerId);
  // The one that is kept, or else the service's answer. None if it doesn't say.
  Engine::Task<std::optional<std::string>> GetCountry();
  Engine::Task<> AskPlayer(std::string playerId, std::string country);
  void ApplyGDPR(const std::string& playerId, const std::string& country, Block<> onSuccess,
                 FailBlock onFail);

  const GDPRFeatureConfig config;
};

}  // namespace Quenvale::GameCore::Features::GDPR
