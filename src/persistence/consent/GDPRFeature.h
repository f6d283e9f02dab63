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

// Asks the player to agree to the terms before he plays, if the law of his country requires it
// ("included_countries" of the core defaults). He is asked once: the preferences keep his consent. The
// backend gets it too, at a later start if there is no connection. For players in other countries, the
// preferences keep the country, in case it is added to the list.
class GDPRFeature final : public Feature, public IHostGDPR {
 public:
  explicit GDPRFeature(GDPRFeatureConfig config)
      : Feature(FeatureDependencyType::GDPR, "GDPR Feature"), config(std::move(config)) {}

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Calls `onComplete` when the player may go on. `playerId` is empty before the servers know him.
  void CheckForGDPR(Block<> onComplete, const std::string& playerId) override;
  bool IsGDPRCountry(const std::string& country) const;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  Engine::Task<> Check(std::string playerId);
  // The country in the preferences, or else the one that the lookup service tells, or else the device's.
  // Empty if the service can't be reached.
  Engine::Task<std::optional<std::string>> GetCountry();
  Engine::Task<> AskPlayer(std::string playerId, std::string country);
  void ApplyGDPR(const std::string& playerId, const std::string& country, Block<> onSuccess,
                 FailBlock onFail);

  const GDPRFeatureConfig config;
};

}  // namespace Quenvale::GameCore::Features::GDPR
