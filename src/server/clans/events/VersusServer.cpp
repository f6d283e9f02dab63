// The versus event: clans fight for the points of a map.

#include "server/clans/events/VersusServer.h"

#include "clans/service/clanserver/VersusCommands.h"
#include "server/clans/ClanCommand.h"
#include "server/clans/ClanMembers.h"
#include "server/clans/events/Calendar.h"
#include "server/clans/events/VersusEnergy.h"
#include "server/clans/events/VersusStars.h"

namespace Quenvale::HomeServer {
namespace {

using Clans::EventRewardStatus;
using Clans::VersusEventData;
using Clans::VersusEventEnergyData;
namespace VersusCommands = Clans::Commands;

// The event that runs, or the last one, for the player and his clan.
struct VersusTurn {
  VersusTurn(const Request& request, const std::string& playerId)
      : request(request), playerId(playerId), clanId(MembershipOf(request, playerId).clanId) {
    if (!MembershipOf(request, playerId).IsMember()) {
      throw Refusal(ErrorCode::InNoClan, "The player is in no clan");
    }
    const std::vector<EventRule> all = EventRules(request);
    const EventRule* found = FindRule(all, EventKind::Versus);
    if (!found) throw Refusal(ErrorCode::UnknownCommand, "There is no versus event here");
    rules = VersusRules::Of(*found);
    event = LastStarted(request, *found);
  }

  void CheckRunning() const {
    if (!event.IsRunning(request.time)) throw Refusal(ErrorCode::WrongField, "No versus event is running");
  }
  VersusEnergy Energy() const { return {request, rules, event, playerId}; }

  const Request& request;
  const std::string playerId;
  const std::string clanId;
  VersusRules rules;
  HeldEvent event;
};

EventResult ResultOf(const Request& request, const VersusRules& rules, const HeldEvent& event,
                     const std::string& playerId) {
  const VersusMerit merit = MeritOf(request, event, playerId);
  if (merit.clanId.empty()) return {};
  const VersusStars stars(request, rules, event, merit.clanId);
  return {.place = stars.results.ClansPlaces.at(merit.clanId), .hasReward = merit.stars >= rules.minStars};
}

EventResult ResultInVersus(const Request& request, const EventRule& rule, const HeldEvent& event,
                           const std::string& playerId) {
  return ResultOf(request, VersusRules::Of(rule), event, playerId);
}
const Contest versusContest(EventKind::Versus, ResultInVersus);

// Here the game sees only the place of the player's present clan. If he won his stars for another one, he
// gets his chest from the calendar.
EventRewardStatus StatusOf(const VersusTurn& turn) {
  if (!turn.event.HasEnded(turn.request.time)) return EventRewardStatus::RewardNotAvailable;
  if (IsRewardTaken(turn.request, turn.event, turn.playerId)) return EventRewardStatus::RewardTaken;
  const bool isForThisClan = MeritOf(turn.request, turn.event, turn.playerId).clanId == turn.clanId;
  const bool hasReward =
      isForThisClan && ResultOf(turn.request, turn.rules, turn.event, turn.playerId).hasReward;
  return hasReward ? EventRewardStatus::RewardAvailable : EventRewardStatus::RewardNotAvailable;
}

VersusEventData GetInfo(const VersusCommands::GetVersusEventInfo& asked, const Request& request) {
  const VersusTurn turn(request, asked.PlayerId);
  if (turn.event.number == 0) return {.RewardStatus = EventRewardStatus::RewardNotAvailable, .EndTime = -1};
  const VersusStars stars(request, turn.rules, turn.event, turn.clanId);
  return {.VersusEventPointsData = stars.points,
          .VersusEventPointsResultsData = stars.results,
          .VersusEventEnergyData = turn.Energy().Data(),
          .UserPoints = stars.playersPoints,
          .UserTotalPoints = stars.playersTotals,
          .BossDamage = stars.bossDamage,
          .PointsScore = turn.rules.stars,
          .RewardStatus = StatusOf(turn),
          .BattleFinished = turn.event.HasEnded(request.time),
          .EndTime = turn.event.end,
          .MinStarsCount = turn.rules.minStars,
          .CurrentBossId = turn.rules.boss};
}

VersusEventEnergyData StartBattle(const VersusCommands::VersusEventBattleStart& asked,
                                  const Request& request) {
  const VersusTurn turn(request, asked.PlayerId);
  turn.CheckRunning();
  VersusEnergy energy = turn.Energy();
  energy.BeginBattle(asked.CanDecreaseEnergy);
  return energy.Data();
}

VersusEventEnergyData FinishBattle(const VersusCommands::VersusEventBattleFinish& asked,
                                   const Request& request) {
  const VersusTurn turn(request, asked.PlayerId);
  turn.CheckRunning();
  const std::int32_t point = asked.PointId - 1;
  if (point < 0 || point >= std::ssize(turn.rules.stars)) {
    throw Refusal(ErrorCode::WrongField, "There is no such point");
  }
  VersusEnergy energy = turn.Energy();
  energy.EndBattle();
  if (asked.Win) {
    AddStars(request, turn.event, turn.clanId, turn.playerId, point,
             turn.rules.stars[static_cast<std::size_t>(point)]);
  }
  if (asked.Score && *asked.Score > 0) AddBossDamage(request, turn.event, turn.clanId, *asked.Score);
  return energy.Data();
}

VersusEventEnergyData BuyEnergy(const VersusCommands::VersusEventBuyEnergy& asked, const Request& request) {
  const VersusTurn turn(request, asked.PlayerId);
  turn.CheckRunning();
  VersusEnergy energy = turn.Energy();
  energy.Refill();
  return energy.Data();
}

// Also yes if the reward is taken: the player's save knows whether he has had it.
bool GrabReward(const VersusCommands::VersusEventGrabReward& asked, const Request& request) {
  const VersusTurn turn(request, asked.PlayerId);
  const EventRewardStatus status = StatusOf(turn);
  if (status == EventRewardStatus::RewardAvailable) BookReward(request, turn.event, turn.playerId);
  return status != EventRewardStatus::RewardNotAvailable;
}

const Module versusServer("/clans", "",
                          {clanCommand<GetInfo>, clanCommand<StartBattle>, clanCommand<FinishBattle>,
                           clanCommand<BuyEnergy>, clanCommand<GrabReward>});

}  // namespace

void TellOfVersus(const Request& request, Clans::PlayerMainInfo& info) {
  const std::vector<EventRule> rules = EventRules(request);
  const EventRule* rule = FindRule(rules, EventKind::Versus);
  const HeldEvent event = rule ? LastStarted(request, *rule) : HeldEvent();
  if (event.number == 0) return;
  if (!info.events.IsObject()) info.events = Engine::Json::Object();
  info.events.Set("clan_battle", Engine::Json::Object({{"battle_end_time", event.end}}));
}

}  // namespace Quenvale::HomeServer
