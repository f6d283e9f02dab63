#include "monetisation/referrals/ReferralsModule.h"

#include <cstdlib>

#include "core/clock/ChronometerFeature.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"

namespace Quenvale::GameCore::Features::Referrals {

using DelegateUtils::SafeInvoke;

ReferralsModule::ReferralsModule(ReferralsParameters givenParameters, ConnectionBehaviour::Keys keys,
                                 const ISessionInfoProvider* sessionInfo,
                                 const Chronometer::ChronometerFeature& chronometer)
    : BaseReferralsModule(std::move(givenParameters)),
      connection(parameters.url, std::move(keys), sessionInfo),
      chronometer(chronometer) {}

void ReferralsModule::LoadLink(const std::string& playerId, Block<std::string> onSuccess, FailBlock onFail) {
  if (playerId.empty()) return SafeInvoke(onFail, kUnknownError, "Incorrect PlayerId");
  if (HasConnectionLink()) return SafeInvoke(onSuccess, connectionLink);
  const auto keep = [this, onSuccess = std::move(onSuccess)](const std::string& link) {
    connectionLink = link;
    SafeInvoke(onSuccess, link);
  };
  connection.GetLink(playerId, Engine::Bound(*this, keep), std::move(onFail));
}

void ReferralsModule::LoadRewardInformation(const std::string& playerId,
                                            Block<std::shared_ptr<RewardInformation>> onSuccess,
                                            FailBlock onFail) {
  if (playerId.empty()) return SafeInvoke(onFail, kUnknownError, "Incorrect PlayerId");
  // Also if a clock was set back since then, a list is not good for longer.
  const std::int64_t age = std::abs(chronometer.ActualTime() - rewardInfoLoadTime);
  if (rewardInformation && age < parameters.reloadPeriod) return SafeInvoke(onSuccess, rewardInformation);

  const auto keep = [this, onSuccess = std::move(onSuccess)](const RewardInformation& loaded) {
    rewardInfoLoadTime = chronometer.ActualTime();
    rewardInformation = std::make_shared<RewardInformation>(loaded);
    SafeInvoke(onSuccess, rewardInformation);
  };
  connection.GetRewardInformation(playerId, Engine::Bound(*this, keep), std::move(onFail));
}

void ReferralsModule::TakeReward(const std::string& playerId, const std::string& installationId,
                                 Block<RewardTakeAnswer> onSuccess, FailBlock onFail) {
  if (playerId.empty() || installationId.empty()) {
    return SafeInvoke(onFail, kUnknownError, "Incorrect incoming data");
  }
  const auto count = [this, onSuccess = std::move(onSuccess)](const RewardTakeAnswer& answer) {
    if (rewardInformation) rewardInformation->Validate(answer);
    SafeInvoke(onSuccess, answer);
    // A friend for whom there was nothing left to claim was counted before.
    if (answer.rewardCount > 0) CountInvitedFriend();
  };
  connection.TakeReward(playerId, installationId, Engine::Bound(*this, count), std::move(onFail));
}

}  // namespace Quenvale::GameCore::Features::Referrals
