#include "core/rewards/RewardsCollections.h"

namespace Quenvale::GameCore::Features::Rewards {
namespace {

const Engine::SettingsType<RewardsCollections> type;

}  // namespace

void RewardViewConfig::Describe(Engine::Fields& field) {
  field("viewType", viewType);
  field("viewTemplate", viewTemplate);
  field("enableQuestionButton", enableQuestionButton);
  field("enableDecorations", enableDecorations);
}

void RewardCollection::Describe(Engine::Fields& field) {
  field("rewardType", rewardType);
  field("defaultRewardConfig", defaultRewardConfig);
  field("rewardViewConfig", rewardViewConfig);
}

}  // namespace Quenvale::GameCore::Features::Rewards
