#pragma once

#include "monetisation/referrals/IReferralsModule.h"
#include "monetisation/referrals/ReferralsParameters.h"
#include "persistence/save/GivenOnce.h"

namespace Quenvale::GameCore::Features::Referrals {

// The part of the referrals that needs no server: the rewards, and what is saved and reported about friends.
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
  struct {
    std::int32_t invitedFriendsCount = 0;
    Save::GivenOnce paidInstalls;

    void Describe(Engine::Fields& field) {
      field("invtd_frnds_cnt", invitedFriendsCount);
      paidInstalls.Describe(field, "paid_installs");
    }
  } saved;

 private:
  IAnalyticsAdapter* analytics = nullptr;
};

}  // namespace Quenvale::GameCore::Features::Referrals
