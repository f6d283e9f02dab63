#pragma once

#include "monetisation/referrals/IReferralsModule.h"
#include "monetisation/referrals/ReferralsParameters.h"

namespace Quenvale::GameCore::Features::Referrals {

// What needs no server: the rewards, and the count of friends, which is saved and told to the analytics.
class BaseReferralsModule : public IReferralsModule {
 public:
  const std::string& ConnectionLink() const override { return connectionLink; }
  double InviteReward() const override { return parameters.inviteReward; }
  double CalculateReward(std::int32_t rewardCount) const override;

  void OnGameConnected(IAnalyticsAdapter* newAnalytics) override { analytics = newAnalytics; }
  Engine::Json ToJson() const override;
  void FromJson(const Engine::Json& data) override;

 protected:
  explicit BaseReferralsModule(ReferralsParameters parameters) : parameters(std::move(parameters)) {}

  void CountInvitedFriend();

  const ReferralsParameters parameters;
  std::string connectionLink;

 private:
  std::int32_t invitedFriendsCount = 0;
  IAnalyticsAdapter* analytics = nullptr;  // from the moment when there is a game
};

}  // namespace Quenvale::GameCore::Features::Referrals
