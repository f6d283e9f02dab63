#pragma once

#include "monetisation/referrals/BaseReferralsModule.h"
#include "monetisation/referrals/ConnectionBehaviour.h"

namespace Quenvale::GameCore::Features::Chronometer {
class ChronometerFeature;
}

namespace Quenvale::GameCore::Features::Referrals {

// The invites as the referral server knows them. It is asked for the link once, and for the friends when the
// last list is too old.
class ReferralsModule final : public BaseReferralsModule {
 public:
  Engine::Lifetime lifetime;

  ReferralsModule(ReferralsParameters parameters, ConnectionBehaviour::Keys keys,
                  const ISessionInfoProvider* sessionInfo,
                  const Chronometer::ChronometerFeature& chronometer);

  void LoadLink(const std::string& playerId, Block<std::string> onSuccess, FailBlock onFail) override;
  void LoadRewardInformation(const std::string& playerId, Block<std::shared_ptr<RewardInformation>> onSuccess,
                             FailBlock onFail) override;
  void TakeReward(const std::string& playerId, const std::string& installationId,
                  Block<RewardTakeAnswer> onSuccess, FailBlock onFail) override;

 private:
  void MarkPaid(std::vector<RewardedItem>& items) const;
  void Pay(const std::string& installationId, RewardTakeAnswer answer,
           const Block<RewardTakeAnswer>& onSuccess);

  const ConnectionBehaviour connection;
  const Chronometer::ChronometerFeature& chronometer;
  std::shared_ptr<RewardInformation> rewardInformation;  // the last list; null before the first
  std::int64_t rewardInfoLoadTime = 0;
};

}  // namespace Quenvale::GameCore::Features::Referrals
