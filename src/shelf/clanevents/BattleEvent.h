#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "clans/service/clanserver/Battle.h"
#include "clans/service/clanserver/BattleParams.h"
#include "clans/service/members/ClanUser.h"
#include "data/Json.h"
#include "frame/Task.h"
#include "shelf/clanevents/ClanEvent.h"

namespace Quenvale::Clans {

class ClanCore;

// Clans compete for the highest score. The members of a clan get a reward for its place, and the best members
// of the battle another one. The save records the taken rewards, so each is given only once.
class BattleEvent final : public ClanEvent {
 public:
  using Defaults = BattleParams;

  explicit BattleEvent(ClanCore& core);

  const Defaults& Params() const { return defaults; }
  // The player's battle, as the server has told it last; null if none is loaded.
  std::shared_ptr<const Clans::Battle> Battle() const { return battle; }
  std::int64_t NextBattleTime() const { return nextBattleTime; }  // in Unix seconds; -1 if nobody knows
  bool HaveBattle() const { return haveBattle; }                  // the player's battle runs
  bool IsMissing() const { return haveBattle && !battle; }        // the battle isn't loaded yet
  const ClanUserList& LeaderTop() const { return leaderTop; }     // the best members, the best first

  // Loads the battle if necessary.
  void UpdateBattleData(std::int64_t newBattleId, std::int64_t newNextBattleTime, bool newHaveBattle);
  // Asks the server how the battle stands, unless an answer is on its way. Without `force`, only if the last
  // answer is two minutes old.
  void SynchronizeBattle(bool force);
  bool IsSynchronizeSuccess() const { return !synchronizeFailed; }
  Engine::Event<> OnSynchronizeFinished;

  bool IsBattleRewardTaken(std::int64_t id) const { return saved.lastTakenRewardBattleId >= id; }
  bool IsTopRewardTaken(std::int64_t id) const { return saved.lastTakenTopRewardId >= id; }
  bool CanTakeTopReward() const;
  std::int32_t TakeRewardPosition() const;  // the player's place in LeaderTop(), from 1 on; -1 for none
  bool IsTopRewardPlace(std::int32_t place) const {
    return place >= 1 && place <= defaults.numberOfPersonalPrizes;
  }
  bool IsPlayerOnTop() const { return IsTopRewardPlace(TakeRewardPosition()); }
  // These do nothing until the places are final.
  void TakeBattleReward();
  void TakeTopReward();
  bool IsTopRewardTakeOnProcess() const { return isTopRewardTakeOnProcess; }

  bool CanWeSendAnalytics() const { return saved.lastTopPositionIdInAnalytics < TakeRewardPosition(); }
  void ReplaceLastTopPositionIdInAnalytics() { saved.lastTopPositionIdInAnalytics = TakeRewardPosition(); }

  Clans::EventType EventType() const override { return Clans::EventType::Battle; }
  bool EventInProccess() const override;
  void StopEvent() override;
  void ExecuteEvent() override { SynchronizeBattle(false); }

  Engine::Json ToJson() const;
  void FromJson(const Engine::Json& node);

 private:
  struct Saved {
    std::int64_t lastTakenRewardBattleId = 0;
    std::int64_t lastTakenTopRewardId = 0;
    std::int64_t lastTopPositionIdInAnalytics = 0;
  };

  bool HasFinalBattle() const { return battle && battle->FinalBattleDataWasLoaded; }
  Engine::Task<bool> Synchronize();  // true if a new battle was loaded
  void Hold(const Clans::Battle& answer, std::int64_t time);

  ClanCore& core;
  const Defaults defaults;
  std::int64_t battleId = -1;
  std::int64_t nextBattleTime = -1;
  bool haveBattle = false;
  std::shared_ptr<Clans::Battle> battle;
  ClanUserList leaderTop;
  bool onSynchronize = false;
  bool synchronizeFailed = false;
  std::int64_t lastSynchronizationTime = 0;
  bool isTopRewardTakeOnProcess = false;
  Saved saved;
};

}  // namespace Quenvale::Clans
