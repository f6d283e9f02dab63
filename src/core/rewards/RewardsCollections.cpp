#include "core/rewards/RewardsCollections.h"

namespace Quenvale::GameCore::Features::Rewards {
namespace {

const Engine::SettingsType<RewardsCollections> rewardsCollectionsType;

}  // namespace

void RewardViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, viewType, viewTemplate, enableQuestionButton, enableDecorations);
}

void RewardCollection::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, rewardType, defaultRewardConfig, rewardViewConfig);
}

}  // namespace Quenvale::GameCore::Features::Rewards
