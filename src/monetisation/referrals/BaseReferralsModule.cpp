#include "monetisation/referrals/BaseReferralsModule.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::Referrals {
namespace {

constexpr const char* kFriendsKey = "invtd_frnds_cnt";

}  // namespace

double BaseReferralsModule::CalculateReward(std::int32_t rewardCount) const {
  return std::max(0.0, parameters.inviteReward * rewardCount);
}

void BaseReferralsModule::CountInvitedFriend() {
  ++invitedFriendsCount;
  if (!analytics) return;
  analytics->PostEvent("invite_friends", Engine::Json::Object());
  analytics->AddNumberToUserProfile("invited_friends", invitedFriendsCount);
}

Engine::Json BaseReferralsModule::ToJson() const {
  return Engine::Json::Object({{kFriendsKey, invitedFriendsCount}});
}

void BaseReferralsModule::FromJson(const Engine::Json& data) {
  if (!data.IsNothing()) invitedFriendsCount = data[kFriendsKey].ToInt();
}

}  // namespace Quenvale::GameCore::Features::Referrals
