/*
 * Declares the payout of daily login rewards, which keeps no record of what was paid, so each call
 * pays again.
 */
#pragma once

#include "game/model/IManager.h"
#include "game/model/rewards/RewardData.h"

namespace Quenvale::GameCore {
struct DailyLoginRewardInfo;
}

namespace Quenvale::Emberfield::Model {
class IGameMediator;
}

namespace Quenvale::Emberfield::Model::Rewards {

// Pays the rewards of the daily login.
class RewardManager final : public IManager {
 public:
  explicit RewardManager(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  Engine::Task<> Initialize() override { co_return; }

  void TakeDailyReward(const GameCore::DailyLoginRewardInfo& rewardInfo);
  // Static, since it only reads the JSON: a caller can learn what a reward is without paying it.
  static RewardData GenerateReward(const Engine::Json& additionalInfo);
  void TakeReward(const RewardData& reward);  // throws for an unknown type

 private:
  void TakeCurrencyReward(const RewardData& reward);
  void TakeChestReward(const RewardData& reward);

  // Not owned; it has to outlive this object.
  IGameMediator& gameMediator;
};

}  // namespace Quenvale::Emberfield::Model::Rewards
