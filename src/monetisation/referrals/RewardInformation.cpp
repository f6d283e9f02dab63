#include "monetisation/referrals/RewardInformation.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::Referrals {

void RewardedItem::Describe(Engine::Fields& field) {
  field("installer_id", InstallerId);
  field("install_timestamp", InstallTimestamp);
  field("installation_id", InstallationId);
  field("status", RewardTaken);
}

void RewardedItem::Validate(const RewardedItem& other) {
  if (other.InstallationId != InstallationId) return;
  if (!other.InstallerId.empty()) InstallerId = other.InstallerId;
  if (other.InstallTimestamp > 0) InstallTimestamp = other.InstallTimestamp;
  RewardTaken = other.RewardTaken;
}

void RewardTakeAnswer::Describe(Engine::Fields& field) {
  field("reward_count", rewardCount);
  field("rewards", rewards);
}

void RewardInformation::Describe(Engine::Fields& field) {
  field("rewarded_list", rewardedItems);
  field("clicked_list", clicks);
}

std::int32_t RewardInformation::NotTakenCount() const {
  return static_cast<std::int32_t>(std::ranges::count(rewardedItems, false, &RewardedItem::RewardTaken));
}

void RewardInformation::Validate(const RewardTakeAnswer& answer) {
  if (answer.rewardCount == 0) return;
  for (const RewardedItem& changed : answer.rewards) {
    if (changed.InstallationId.empty()) continue;
    for (RewardedItem& item : rewardedItems) item.Validate(changed);
  }
}

}  // namespace Quenvale::GameCore::Features::Referrals
