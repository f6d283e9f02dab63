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

// Clans gain scores against each other. Each place pays the clan's members, and the best members of the
// battle get something more for their own. What has been paid stands in the save, so each of the two is given
// once.
class BattleEvent final : public ClanEvent {
 public:
  using Defaults = BattleParams;

  explicit BattleEvent(ClanCore& core);

  const Defaults& Params() const { return defaults; }
  // The player's battle, as the server has told it last; null if there is none.
  std::shared_ptr<const Clans::Battle> Battle() const { return battle; }
  std::int64_t NextBattleTime() const { return nextBattleTime; }  // in Unix seconds; -1 if nobody knows
  bool HaveBattle() const { return haveBattle; }                  // the player's battle runs
  bool IsMissing() const { return haveBattle && !battle; }        // it could not be loaded yet
  const ClanUserList& LeaderTop() const { return leaderTop; }     // its best members, the best first

  // The player's main info says so.
  void UpdateBattleData(std::int64_t newBattleId, std::int64_t newNextBattleTime, bool newHaveBattle);
  // Asks how the battle stands; without force at most every two minutes.
  void SynchronizeBattle(bool force);
  bool IsSynchronizeSuccess() const { return !synchronizeFailed; }
  Engine::Event<> OnSynchronizeFinished;

  bool IsBattleRewardTaken(std::int64_t id) const { return saved.lastTakenRewardBattleId >= id; }
  bool IsTopRewardTaken(std::int64_t id) const { return saved.lastTakenTopRewardId >= id; }
  bool CanTakeTopReward() const;
  std::int32_t TakeRewardPosition() const;  // the player's place among the members, from 1 on; -1 for none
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
  Engine::Task<bool> Synchronize();  // whether there is another battle than before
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
