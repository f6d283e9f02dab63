#include "shelf/clanevents/BattleEvent.h"

#include <algorithm>

#include "clans/service/clanserver/BattleCommands.h"
#include "clans/service/core/ClanCore.h"
#include "clans/service/core/PlayerCacheExtensions.h"
#include "core/clock/TimeModule.h"
#include "core/results/Logger.h"
#include "text/Format.h"
#include "text/Numbers.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Chronometer::TimeModule;

}  // namespace

BattleEvent::BattleEvent(ClanCore& core)
    : core(core), defaults(core.Params().Of<EventsParams>("events").battle) {}

// True from `timeToAlert` seconds before the battle until the player has taken his rewards for it.
bool BattleEvent::EventInProccess() const {
  const std::int64_t now = TimeModule::ActualTime();
  if (battle) {
    if (battle->IsOnProcess(now)) return true;
    const bool hasReward = !IsBattleRewardTaken(battle->id) || CanTakeTopReward();
    if (now >= battle->EndDate && hasReward) return true;
  }
  if (IsMissing()) return true;
  if (nextBattleTime < 0) return false;
  const std::int64_t left = nextBattleTime - now;
  return left < 1 ? !haveBattle : defaults.timeToAlert >= static_cast<float>(left);
}

void BattleEvent::StopEvent() {
  battle = nullptr;
  ClanEvent::StopEvent();
}

void BattleEvent::UpdateBattleData(std::int64_t newBattleId, std::int64_t newNextBattleTime,
                                   bool newHaveBattle) {
  const bool isKnown =
      newBattleId == battleId && newNextBattleTime == nextBattleTime && newHaveBattle == haveBattle;
  if (isKnown && (battle ? battle->id == battleId : battleId < 1)) return;
  battleId = newBattleId;
  nextBattleTime = newNextBattleTime;
  haveBattle = newHaveBattle;
  SynchronizeBattle(true);
}

void BattleEvent::SynchronizeBattle(bool force) {
  constexpr std::int64_t kValidTime = 120;  // seconds
  if (onSynchronize) return;
  if (!force && TimeModule::ActualTime() < lastSynchronizationTime + kValidTime) return;
  onSynchronize = true;
  const auto finish = [this](bool hasFailed, bool isNew) {
    onSynchronize = false;
    synchronizeFailed = hasFailed;
    if (isNew) InvokeEventStateChanged();
    OnSynchronizeFinished.Raise();
  };
  const auto fail = [finish](std::int64_t code, const std::string& message) {
    GameCore::Logger::Log("BattleEvent", Engine::Format("SynchronizeBattle: {0}; {1}", code, message));
    finish(true, false);
  };
  GameCore::Report(Synchronize(), [finish](bool isNew) { finish(false, isNew); }, fail);
}

// Stores the battle and its best members together, or asks again if `battleId` has changed.
Engine::Task<bool> BattleEvent::Synchronize() {
  const ServerConnection& server = core.Connection();
  while (true) {
    const std::int64_t id = battleId;
    const std::int64_t time = TimeModule::ActualTime();
    if (battle && battle->id != id) StopEvent();
    if (id < 1) {
      leaderTop.clear();
      lastSynchronizationTime = time;
      co_return false;
    }
    const Clans::Battle answer = co_await server.Ask(Commands::GetBattleInfo{id});
    if (answer.id != id) throw GameCore::Failure(GameCore::kUnknownError, "Parse server answer error");
    const ClanUserList users = co_await server.Ask(Commands::GetBattleTopUsers{id});
    if (id != battleId) continue;

    const bool isNew = !battle;
    Hold(answer, time);
    leaderTop = users;
    std::ranges::sort(leaderTop, [](const auto& x, const auto& y) { return SortByBattleScore(*x, *y); });
    PlayerCacheExtensions::LoadPlayersAsync(*core.State().ProfileCache(), leaderTop, {}, {});
    co_return isNew;
  }
}

// Only an answer asked for after the battle's end is final.
void BattleEvent::Hold(const Clans::Battle& answer, std::int64_t time) {
  if (!battle) battle = std::make_shared<Clans::Battle>(Clans::Battle{.id = answer.id});
  battle->Synchronize(answer);
  if (time >= battle->EndDate) battle->FinalBattleDataWasLoaded = true;
  lastSynchronizationTime = time;
}

std::int32_t BattleEvent::TakeRewardPosition() const {
  const auto own = std::ranges::find_if(
      leaderTop, [this](const auto& user) { return core.State().IsCurrentUser(user.get()); });
  return own == leaderTop.end() ? -1 : static_cast<std::int32_t>(own - leaderTop.begin()) + 1;
}

bool BattleEvent::CanTakeTopReward() const {
  return battle && !IsTopRewardTaken(battle->id) && IsPlayerOnTop();
}

void BattleEvent::TakeBattleReward() {
  const std::shared_ptr<Clan>& clan = core.State().Clan();
  if (!HasFinalBattle() || IsBattleRewardTaken(battle->id) || !clan) return;
  const std::int32_t place = battle->PlaceOf(clan->Id);
  if (place < 1) return;
  saved.lastTakenRewardBattleId = battle->id;
  core.State().Game()->GiveClanBattleReward(place);
  SynchronizeBattle(true);
}

// The server repeats its answer, so the player can try again if one was lost.
void BattleEvent::TakeTopReward() {
  if (isTopRewardTakeOnProcess || !HasFinalBattle() || !CanTakeTopReward()) return;
  isTopRewardTakeOnProcess = true;
  const auto settle = [this, id = battle->id, place = TakeRewardPosition()](bool isGiven) {
    isTopRewardTakeOnProcess = false;
    const bool isFirst = !IsTopRewardTaken(id);
    saved.lastTakenTopRewardId = std::max(saved.lastTakenTopRewardId, id);
    if (isGiven && isFirst) core.State().Game()->GiveClanTopReward(place);
    OnSynchronizeFinished.Raise();
  };
  const auto fail = [this](std::int64_t code, const std::string& message) {
    isTopRewardTakeOnProcess = false;
    GameCore::Logger::Log("BattleEvent", Engine::Format("TakeTopReward: {0}; {1}", code, message));
    OnSynchronizeFinished.Raise();
  };
  GameCore::Report(core.Connection().Ask(Commands::GrabBattleReward{core.State().User()->Id, battle->id}),
                   settle, fail);
}

Engine::Json BattleEvent::ToJson() const {
  return Engine::Json::Object({{"rwrd_id", std::to_string(saved.lastTakenRewardBattleId)},
                               {"rwrd_top_key", std::to_string(saved.lastTakenTopRewardId)},
                               {"lst_top_anltcs_key", std::to_string(saved.lastTopPositionIdInAnalytics)}});
}

void BattleEvent::FromJson(const Engine::Json& node) {
  if (node.Count() == 0) return;
  const auto read = [&](std::string_view key) {
    return Engine::ParseInt64(node[key].ToString()).value_or(0);
  };
  saved = {read("rwrd_id"), read("rwrd_top_key"), read("lst_top_anltcs_key")};
}

}  // namespace Quenvale::Clans
