#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Fields.h"

// What the referral server answers.
namespace Quenvale::GameCore::Features::Referrals {

// A friend who came into the game through the player's link.
struct RewardedItem {
  std::string InstallerId;  // the friend's player id
  std::int64_t InstallTimestamp = 0;
  std::string InstallationId;  // by which the reward for him is claimed
  bool RewardTaken = false;

  void Take() { RewardTaken = true; }
  // Takes over what `other` knows of the same installation, and keeps the rest.
  void Validate(const RewardedItem& other);

  void Describe(Engine::Fields& field);
};

struct RewardTakeAnswer {
  std::int32_t rewardCount = 0;  // 0: there is nothing to pay
  std::vector<RewardedItem> rewards;

  void Describe(Engine::Fields& field);
};

// The friends whom the player has brought into the game, and the clicks on his link that have brought nobody.
struct RewardInformation {
  struct Click {
    std::int64_t timestamp = 0;
    void Describe(Engine::Fields& field) { field("click_timestamp", timestamp); }
  };
  std::vector<RewardedItem> rewardedItems;
  std::vector<Click> clicks;

  std::int32_t NotTakenCount() const;
  // Takes over what a claim has changed.
  void Validate(const RewardTakeAnswer& answer);

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::GameCore::Features::Referrals
