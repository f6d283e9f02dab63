#include "monetisation/referrals/ReferralsFeature.h"

#include "backend/ParameterReader.h"
#include "backend/ServerKeys.h"
#include "backend/VORNFilesFeature.h"
#include "core/adapters/IGameAdapter.h"
#include "core/clock/ChronometerFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "monetisation/referrals/ReferralsModule.h"
#include "monetisation/referrals/ReferralsModuleMock.h"

namespace Quenvale::GameCore::Features::Referrals {
namespace {

const FeatureBuilder referralsBuilder(FeatureDependencyType::Referrals, [](const GCConfig& config,
                                                                           IAppEvents&) {
  return BuildWhenEnabled<ReferralsFeature, ReferalsFeatureConfig>(config, "referals");
});

const ParameterReader referralsReader("referrals_defaults.json", ParameterReader::Into<ReferralsParameters>);

}  // namespace

void ReferalsFeatureConfig::Describe(Engine::Fields& field) {
  FeatureConfig::Describe(field);
  field("paramsFileName", ParamsFileName);
  field("useMockModule", UseMockModule);
}

ReferralsFeature::ReferralsFeature(const ReferalsFeatureConfig& config)
    : Feature(FeatureDependencyType::Referrals, "Referrals Feature"), config(config) {}

std::vector<FeatureDependencyType> ReferralsFeature::DependencyMask() const {
  return {FeatureDependencyType::CoreDefaults, FeatureDependencyType::VORN, FeatureDependencyType::VORNFiles};
}

Engine::Task<> ReferralsFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  referrals = MakeModule(featureStorage);
  auto& coreDefaults = featureStorage.GetFeature<CoreDefaults::CoreDefaultsFeature>();
  coreDefaults.OnGameConnectedToCore.Add(
      *this, [this, &coreDefaults] { referrals->OnGameConnected(coreDefaults.AnalyticsAdapter()); });
  co_return;
}

// Without the parameter file there is no server to ask, and no reward.
std::unique_ptr<IReferralsModule> ReferralsFeature::MakeModule(const IFeatureStorage& featureStorage) const {
  const auto& files = featureStorage.GetFeature<VORNFiles::VORNFilesFeature>();
  ReferralsParameters parameters;
  Engine::ReadTolerantly(Engine::Json::TryParse(files.TextByName(config.ParamsFileName)), parameters);
  if (config.UseMockModule) return std::make_unique<ReferralsModuleMock>(parameters);

  const ServerKeys& keys = ServerKeys::Default();
  const auto playerKey = [&defaults = featureStorage.GetFeature<CoreDefaults::CoreDefaultsFeature>()] {
    const IGameAdapter* game = defaults.GameAdapter();
    return game ? game->PlayerKey() : "";
  };
  return std::make_unique<ReferralsModule>(
      parameters, ConnectionBehaviour::Keys{keys.referralSecret, keys.referralWord, playerKey},
      featureStorage.FindFeature<ISessionInfoProvider>(),
      featureStorage.GetFeature<Chronometer::ChronometerFeature>());
}

}  // namespace Quenvale::GameCore::Features::Referrals
