#include "shelf/season/BattlePassViewConfig.h"

namespace Quenvale::GameCore::Features::BattlePass {
namespace {

const Engine::SettingsType<BattlePassViewConfig> battlePassViewConfigType;

}  // namespace

void RewardViewConfig::Describe(Engine::Fields& field) {
  field("type", Type);
  field("customRewardViewTemplate", CustomRewardViewTemplate);
  field("localizationKey", LocalizationKey);
  field("shine", Shine);
  field("backgroundColor", BackgroundColor);
  field("paidBackgroundColor", PaidBackgroundColor);
  field("rewardCountTextColor", RewardCountTextColor);
  field("rewardNameTextColor", RewardNameTextColor);
  field("paidRewardNameTextColor", PaidRewardNameTextColor);
}

}  // namespace Quenvale::GameCore::Features::BattlePass
