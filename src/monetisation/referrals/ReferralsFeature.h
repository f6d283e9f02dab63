#pragma once

#include <memory>
#include <string>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "monetisation/referrals/IReferralsModule.h"

namespace Quenvale::GameCore::Features::Referrals {

// The secret that the game shares with its server stands in the settings "ServerKeys".
struct ReferalsFeatureConfig final : FeatureConfig {
  std::string ParamsFileName;
  bool UseMockModule = false;  // invites are made up, without a server

  void Describe(Engine::Fields& field) override;
};

// Rewards the player for the friends whom he brings into the game.
class ReferralsFeature final : public Feature, public ICoreSaveable {
 public:
  explicit ReferralsFeature(const ReferalsFeatureConfig& config);

  std::vector<FeatureDependencyType> DependencyMask() const override;

  IReferralsModule& Referrals() const { return *referrals; }  // once the feature has started

  std::string SaveKey() const override { return "rfrrls"; }
  Engine::Json GenerateSaveData() override { return referrals->ToJson(); }
  void PrepareFromSave(const Engine::Json& saveData) override { referrals->FromJson(saveData); }

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  std::unique_ptr<IReferralsModule> MakeModule(const IFeatureStorage& featureStorage) const;

  const ReferalsFeatureConfig& config;
  std::unique_ptr<IReferralsModule> referrals;
};

}  // namespace Quenvale::GameCore::Features::Referrals
