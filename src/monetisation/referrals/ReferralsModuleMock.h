#pragma once

#include "monetisation/referrals/BaseReferralsModule.h"

namespace Quenvale::GameCore::Features::Referrals {

// Made-up friends, clicks and rewards, with which developers can build screens without a server.
class ReferralsModuleMock final : public BaseReferralsModule {
 public:
  explicit ReferralsModuleMock(ReferralsParameters parameters) : BaseReferralsModule(std::move(parameters)) {}

  void LoadLink(const std::string& playerId, Block<std::string> onSuccess, FailBlock onFail) override;
  void LoadRewardInformation(const std::string& playerId, Block<std::shared_ptr<RewardInformation>> onSuccess,
                             FailBlock onFail) override;
  void TakeReward(const std::string& playerId, const std::string& installationId,
                  Block<RewardTakeAnswer> onSuccess, FailBlock onFail) override;
};

}  // namespace Quenvale::GameCore::Features::Referrals
