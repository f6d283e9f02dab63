#include "monetisation/referrals/BaseReferralsModule.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::Referrals {
namespace {

constexpr std::int32_t kMostFriends = 1'000'000'000;  // a damaged save may say anything

}  // namespace

double BaseReferralsModule::CalculateReward(std::int32_t rewardCount) const {
  return std::max(0.0, parameters.inviteReward * rewardCount);
}

void BaseReferralsModule::CountInvitedFriend() {
  ++saved.invitedFriendsCount;
  if (!analytics) return;
  analytics->PostEvent("invite_friends", Engine::Json::Object());
  analytics->AddNumberToUserProfile("invited_friends", saved.invitedFriendsCount);
}

Engine::Json BaseReferralsModule::ToJson() const {
  return Engine::ToJson(saved);
}

void BaseReferralsModule::FromJson(const Engine::Json& data) {
  Engine::ReadTolerantly(data, saved);
  saved.invitedFriendsCount = std::clamp(saved.invitedFriendsCount, 0, kMostFriends);
}

}  // namespace Quenvale::GameCore::Features::Referrals
