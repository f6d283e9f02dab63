#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "core/adapters/IAnalyticsAdapter.h"
#include "core/results/Callbacks.h"
#include "monetisation/referrals/RewardInformation.h"

namespace Quenvale::GameCore::Features::Referrals {

// The player's invites: his link, whom it has brought into the game, and what he gets for them.
class IReferralsModule {
 public:
  virtual ~IReferralsModule() = default;

  virtual const std::string& ConnectionLink() const = 0;  // empty until it was loaded
  bool HasConnectionLink() const { return !ConnectionLink().empty(); }
  virtual double InviteReward() const = 0;  // hard currency for each friend

  virtual void LoadLink(const std::string& playerId, Block<std::string> onSuccess, FailBlock onFail) = 0;
  // Whoever marks a friend of the list as paid does so for all who get it later.
  virtual void LoadRewardInformation(const std::string& playerId,
                                     Block<std::shared_ptr<RewardInformation>> onSuccess,
                                     FailBlock onFail) = 0;
  // Whoever asks pays the player what CalculateReward says for the answer's count, before he returns. That
  // lies in the same save as the record of who was paid for, so each friend pays once: later the count is 0.
  virtual void TakeReward(const std::string& playerId, const std::string& installationId,
                          Block<RewardTakeAnswer> onSuccess, FailBlock onFail) = 0;
  virtual double CalculateReward(std::int32_t rewardCount) const = 0;

  virtual void OnGameConnected(IAnalyticsAdapter* analytics) = 0;
  virtual Engine::Json ToJson() const = 0;
  virtual void FromJson(const Engine::Json& data) = 0;
};

}  // namespace Quenvale::GameCore::Features::Referrals
