#pragma once

#include <string_view>

#include "core/features/Feature.h"
#include "core/rewards/IReward.h"
#include "core/rewards/RewardsCollections.h"

namespace Quenvale::GameCore::Features::Rewards {

struct RewardsFeatureConfig {
  Engine::Settings<RewardsCollections> rewardsCollections;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, rewardsCollections); }
};

// Turns records of rewards into the game's own rewards, has the game pay them, and knows how they look.
class RewardsFeature final : public Feature {
 public:
  explicit RewardsFeature(const RewardsFeatureConfig& config);

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Called by the game. Until then, making or paying rewards throws.
  void InitializeServices(IRewardsAdapter& rewardsAdapter, IRewardsFactory& rewardsFactory);

  // `data` is a list or an object of records, or its JSON text. Leaves out rewards that the game doesn't
  // know.
  RewardSet GenerateRewardsFromJson(const Engine::Json& data, const RewardContext& context) const;
  void TakeRewards(const RewardSet& rewardSet) const;

  // How to show the reward; without a `viewType`, the default view. Null, with an error in the log, if there
  // is no such view.
  const RewardViewConfig* GetRewardViewConfig(const IReward& reward, std::string_view viewType = {}) const;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  const RewardsFeatureConfig& config;
  IRewardsAdapter* rewardsAdapter = nullptr;
  IRewardsFactory* rewardsFactory = nullptr;
};

struct RewardsFeatureExtensions {
  static RewardsFeature* Rewards(const IFeatureStorage& storage) {
    return storage.FindFeature<RewardsFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Rewards
