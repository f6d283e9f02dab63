#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Settings.h"
#include "scene/Color.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::BattlePass {

// How a reward of this type looks.
struct RewardViewConfig {
  std::int32_t Type = 0;
  Engine::Template CustomRewardViewTemplate;  // with a RewardViewController
  std::string LocalizationKey;                // of its name
  bool Shine = false;
  Engine::Color BackgroundColor;
  Engine::Color PaidBackgroundColor;
  Engine::Color RewardCountTextColor;
  Engine::Color RewardNameTextColor;
  Engine::Color PaidRewardNameTextColor;

  void Describe(Engine::Fields& field);
};
using RewardItemView = RewardViewConfig;

class BattlePassViewConfig final : public Engine::SettingsObject {
 public:
  std::vector<RewardViewConfig> RewardItems;

  void Describe(Engine::Fields& field) override { field("rewardItems", RewardItems); }
};

}  // namespace Quenvale::GameCore::Features::BattlePass
