#pragma once

#include <cstdint>
#include <vector>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::BattlePass {

// What is saved of a pass.
class BattlePassInstanceState {
 public:
  virtual ~BattlePassInstanceState() = default;

  std::vector<std::int32_t> TakenFreeRewardsList;  // levels
  std::vector<std::int32_t> TakenPaidRewardsList;
  std::int64_t EstimatedEndTimestamp = 0;
  std::int32_t CurrentLevel = 0;  // a pass that has begun is at 1
  std::int32_t CurrentPoints = 0;
  bool BattlePassStartViewed = false;
  bool PassPurchased = false;

  // The pass begins anew; when it ends is up to the game.
  virtual void Reset();
  // Nothing changes nothing. The rewards in the record are added to those that are taken here.
  virtual void FromJson(const Engine::Json& node);
  virtual Engine::Json ToJson() const;

 protected:
  Engine::Json TakenRewardsToJson() const;
  void AddProgressTo(Engine::Json& node) const;
};

// That of a season pass, in which players also fight.
class SeasonBattlePassInstanceState final : public BattlePassInstanceState {
 public:
  std::int64_t RealEndTimestamp = 0;
  std::int64_t AttackTimer = 0;
  bool PassPurchasedInPrimeTime = false;
  std::int32_t WinCount = 0;

  void Reset() override;
  void FromJson(const Engine::Json& node) override;
  Engine::Json ToJson() const override;
};

}  // namespace Quenvale::GameCore::Features::BattlePass
