#pragma once

#include <string>
#include <vector>

#include "data/Settings.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::Rewards {

struct RewardViewConfig {
  std::string viewType;
  Engine::Template viewTemplate;  // with a BaseRewardController
  bool enableQuestionButton = false;
  bool enableDecorations = false;

  void Describe(Engine::Fields& field);
};

// The ways to show the rewards of one type.
struct RewardCollection {
  std::string rewardType;
  RewardViewConfig defaultRewardConfig;
  std::vector<RewardViewConfig> rewardViewConfig;

  void Describe(Engine::Fields& field);
};

struct RewardsCollections final : Engine::SettingsObject {
  std::vector<RewardCollection> rewardCollections;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, rewardCollections); }
};

}  // namespace Quenvale::GameCore::Features::Rewards
