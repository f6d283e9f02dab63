#include "monetisation/referrals/BaseReferralsModule.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::Referrals {
namespace {

constexpr const char* kFriendsKey = "invtd_frnds_cnt";
constexpr std::int32_t kMostFriends = 1'000'000'000;  // a damaged save may say anything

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
  if (!data.IsNothing()) invitedFriendsCount = std::clamp(data[kFriendsKey].ToInt(), 0, kMostFriends);
}

}  // namespace Quenvale::GameCore::Features::Referrals
