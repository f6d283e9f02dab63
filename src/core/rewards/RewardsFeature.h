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

  // The game's part. Before it, rewards can be neither made nor paid, and both throw.
  void InitializeServices(IRewardsAdapter& rewardsAdapter, IRewardsFactory& rewardsFactory);

  // From a list or an object of records, or from the text of one. What the game does not know is left out.
  RewardSet GenerateRewardsFromJson(const Engine::Json& data, const RewardContext& context) const;
  void TakeRewards(const RewardSet& rewardSet) const;

  // The default look of the reward's type if no view type is given. None, and an error in the log, if
  // there is no such look.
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
