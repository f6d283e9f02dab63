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
  std::int32_t CurrentLevel = 0;  // 0 until the pass begins, then from 1 on
  std::int32_t CurrentPoints = 0;
  bool BattlePassStartViewed = false;
  bool PassPurchased = false;

  // Starts the pass again at level 1. The game has to set the new end.
  virtual void Reset();
  // Does nothing if `node` is missing or null. Adds the taken rewards in `node` to those in the lists.
  virtual void FromJson(const Engine::Json& node);
  virtual Engine::Json ToJson() const;

 protected:
  Engine::Json TakenRewardsToJson() const;
  void AddProgressTo(Engine::Json& node) const;
};

// In a season pass, players also fight.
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
