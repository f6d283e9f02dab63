#include "retention/daily/DailyLoginViewConfig.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const Engine::SettingsType<DailyLoginViewConfig> dailyLoginViewConfigType;

}  // namespace

void RewardViewConfig::Describe(Engine::Fields& field) {
  field("type", Type);
  field("customRewardViewTemplate", CustomRewardViewTemplate);
  field("localizationKey", LocalizationKey);
  field("shine", Shine);
  field("backgroundColor", BackgroundColor);
  field("rewardCountTextColor", RewardCountTextColor);
  field("rewardNameTextColor", RewardNameTextColor);
  field("rewardTakeColor", RewardTakeColor);
}

void DailyLoginViewConfig::Describe(Engine::Fields& field) {
  field("background", Background);
  field("rewardItems", RewardItems);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
