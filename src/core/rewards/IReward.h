#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/Json.h"

// The core passes rewards on without knowing the game's own kinds.
namespace Quenvale::GameCore::Features::Rewards {

class IReward {
 public:
  virtual ~IReward() = default;
  virtual const std::string& Type() const = 0;
};

class IRewardWithAmount : public virtual IReward {
 public:
  virtual double Amount() const = 0;
  virtual double Multiplier() const = 0;
};

// A reward shown as one of a fixed set of pictures.
class IRewardWithId : public virtual IReward {
 public:
  virtual std::int32_t Id() const = 0;
};

// Where rewards come from.
struct RewardContext {
  std::string Context;

  static RewardContext AppUpdateContext() { return {"AppUpdateFeature"}; }
  static RewardContext QuestContext() { return {"Quest"}; }
  static RewardContext QuestsChestContext() { return {"QuestsChest"}; }
};

struct RewardSet {
  RewardContext Context;
  std::vector<std::shared_ptr<const IReward>> Rewards;
};

// Implemented by the game: makes rewards from their records.
class IRewardsFactory {
 public:
  virtual ~IRewardsFactory() = default;
  // Null if the game does not know the reward.
  virtual std::shared_ptr<const IReward> CreateReward(const Engine::Json& data) = 0;
};

class IRewardsAdapter {
 public:
  virtual ~IRewardsAdapter() = default;
  virtual void TakeRewards(const RewardSet& rewardSet) = 0;
};

}  // namespace Quenvale::GameCore::Features::Rewards
