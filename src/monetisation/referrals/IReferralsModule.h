#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "core/adapters/IAnalyticsAdapter.h"
#include "core/results/Callbacks.h"
#include "monetisation/referrals/RewardInformation.h"

namespace Quenvale::GameCore::Features::Referrals {

// The player's invites: his link, the friends who came through it, and his rewards for them.
class IReferralsModule {
 public:
  virtual ~IReferralsModule() = default;

  virtual const std::string& ConnectionLink() const = 0;  // empty until it was loaded
  bool HasConnectionLink() const { return !ConnectionLink().empty(); }
  virtual double InviteReward() const = 0;  // hard currency for each friend

  virtual void LoadLink(const std::string& playerId, Block<std::string> onSuccess, FailBlock onFail) = 0;
  // Callers share the list: if one of them marks a friend as paid, the others see it, too.
  virtual void LoadRewardInformation(const std::string& playerId,
                                     Block<std::shared_ptr<RewardInformation>> onSuccess,
                                     FailBlock onFail) = 0;
  // `onSuccess` has to pay the player CalculateReward(rewardCount) before it returns. The payment is then
  // saved together with `installationId`, so each friend is paid for once: later his rewardCount is 0.
  virtual void TakeReward(const std::string& playerId, const std::string& installationId,
                          Block<RewardTakeAnswer> onSuccess, FailBlock onFail) = 0;
  virtual double CalculateReward(std::int32_t rewardCount) const = 0;

  virtual void OnGameConnected(IAnalyticsAdapter* analytics) = 0;
  virtual Engine::Json ToJson() const = 0;
  virtual void FromJson(const Engine::Json& data) = 0;
};

}  // namespace Quenvale::GameCore::Features::Referrals
