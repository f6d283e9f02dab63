#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/rewards/IReward.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::AppUpdate {

// Says what is new in this version, and gives its rewards, if any.
struct AppUpdateNewsAlert final : Alerts::Alert {
  AppUpdateNewsAlert(std::string headerKey, std::string descriptionKey,
                     std::vector<std::string> changeKeysList, Rewards::RewardSet rewardSet)
      : HeaderKey(std::move(headerKey)),
        DescriptionKey(std::move(descriptionKey)),
        ChangeKeysList(std::move(changeKeysList)),
        RewardSet(std::move(rewardSet)) {}

  std::string HeaderKey;
  std::string DescriptionKey;
  std::vector<std::string> ChangeKeysList;
  Rewards::RewardSet RewardSet;  // empty once the player has taken them

  bool CanTakeReward() const { return !RewardSet.Rewards.empty(); }
};

}  // namespace Quenvale::GameCore::Features::AppUpdate
