#include "core/rewards/RewardsFeature.h"

#include <algorithm>
#include <span>
#include <stdexcept>

#include "core/features/FeatureBuilder.h"
#include "core/results/Logger.h"
#include "text/Format.h"

namespace Quenvale::GameCore::Features::Rewards {
namespace {

const FeatureBuilder rewardsBuilder(FeatureDependencyType::Rewards,
                                    [](const GCConfig& config, IAppEvents&) -> std::unique_ptr<Feature> {
                                      const auto* record = config.Find<RewardsFeatureConfig>("rewards");
                                      return record ? std::make_unique<RewardsFeature>(*record) : nullptr;
                                    });

template <class Service>
Service& Installed(Service* service) {
  if (!service) throw std::logic_error("The game has not installed its rewards yet");
  return *service;
}

}  // namespace

RewardsFeature::RewardsFeature(const RewardsFeatureConfig& config)
    : Feature(FeatureDependencyType::Rewards, "Rewards Feature"), config(config) {}

std::vector<FeatureDependencyType> RewardsFeature::DependencyMask() const {
  return {FeatureDependencyType::VORNFiles};
}

Engine::Task<> RewardsFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  co_return;
}

void RewardsFeature::InitializeServices(IRewardsAdapter& newAdapter, IRewardsFactory& newFactory) {
  rewardsAdapter = &newAdapter;
  rewardsFactory = &newFactory;
}

RewardSet RewardsFeature::GenerateRewardsFromJson(const Engine::Json& data,
                                                  const RewardContext& context) const {
  if (data.IsString()) return GenerateRewardsFromJson(Engine::Json::Parse(data.ToString()), context);

  RewardSet set{context, {}};
  const auto add = [&](const Engine::Json& record) {
    if (auto reward = Installed(rewardsFactory).CreateReward(record))
      set.Rewards.push_back(std::move(reward));
  };
  for (const Engine::Json& record : data.Items()) add(record);
  for (const auto& [name, record] : data.Members()) add(record);
  Logger::Log(LogTag(),
              Engine::Format("Created '{0}' rewards for '{1}'", set.Rewards.size(), context.Context));
  return set;
}

void RewardsFeature::TakeRewards(const RewardSet& rewardSet) const {
  Installed(rewardsAdapter).TakeRewards(rewardSet);
}

const RewardViewConfig* RewardsFeature::GetRewardViewConfig(const IReward& reward,
                                                            std::string_view viewType) const {
  const RewardsCollections* given = config.rewardsCollections.Find();
  const auto collections = given ? std::span(given->rewardCollections) : std::span<const RewardCollection>();
  const auto collection = std::ranges::find(collections, reward.Type(), &RewardCollection::rewardType);
  if (collection == collections.end()) {
    Logger::Error(LogTag(), "There is no view for rewards of the type '" + reward.Type() + "'");
    return nullptr;
  }
  if (viewType.empty()) return &collection->defaultRewardConfig;

  const auto view = std::ranges::find(collection->rewardViewConfig, viewType, &RewardViewConfig::viewType);
  if (view != collection->rewardViewConfig.end()) return &*view;
  Logger::Error(LogTag(), Engine::Format("There is no view '{0}' for rewards of the type '{1}'", viewType,
                                         reward.Type()));
  return nullptr;
}

}  // namespace Quenvale::GameCore::Features::Rewards
