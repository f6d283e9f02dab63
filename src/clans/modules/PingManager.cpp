#include "clans/modules/PingManager.h"

#include <algorithm>

#include "backend/ParameterReader.h"
#include "clans/service/core/AnalyticsExtension.h"
#include "core/clock/TimeModule.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Chronometer::TimeModule;

struct PingPart {
  PingParams ping;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, ping); }
};
const GameCore::ParameterReader pingReader("clans_defaults.json", GameCore::ParameterReader::Into<PingPart>);

const ClanModuleBuilder pingBuilder(ClanModuleKind::Ping,
                                    [](ClanCore& core) { return std::make_unique<PingManager>(core); });

}  // namespace

PingManager::PingManager(ClanCore& core) : core(core), pingParams(core.Params().Of<PingParams>("ping")) {}

PingAvailability PingManager::CanPingPlayer(const std::string& playerId, const Clan& clan) const {
  IState& state = core.State();
  if (!pingParams.Enabled || !state.IsMember() || !state.IsUserClan(&clan) || playerId == state.User()->Id) {
    return {};
  }
  const auto last = std::ranges::find(playerPings, playerId, &PlayerPing::PlayerId);
  if (last == playerPings.end()) return {.Available = true};
  const std::int64_t timeLeft = last->PingTime + pingParams.PingCooldown - TimeModule::TotalTime();
  if (timeLeft > 0) return {.Available = false, .TimeLeft = timeLeft};
  return {.Available = true};
}

void PingManager::PingPlayer(const GameServer::IPlayerProfile& profile, const Clan& clan,
                             GameCore::Block<> onSuccess, GameCore::FailBlock onFail) {
  if (!CanPingPlayer(profile.Id(), clan).Available) {
    return GameCore::DelegateUtils::SafeInvoke(onFail, GameCore::kUnknownError,
                                               std::string(NotAvailableMessage));
  }
  const GameCore::IGameAdapter& game = *core.State().Game();
  const PingToSend ping{.PlayerId = profile.Id(),
                        .SenderId = game.PlayerId(),
                        .ClanId = clan.Id,
                        .PlayerNick = profile.Nickname(),
                        .SenderNick = game.Nickname(),
                        .ClanTitle = clan.Title};
  const auto note = [this, ping, onSuccess = std::move(onSuccess)] {
    std::erase_if(playerPings, [&](const PlayerPing& other) { return other.PlayerId == ping.PlayerId; });
    playerPings.push_back({ping.PlayerId, TimeModule::TotalTime()});
    AnalyticsExtension::PostEvent(core.State().Analytics(), "player_ping",
                                  Engine::Json::Object({{"ping_sender_nick", ping.SenderNick},
                                                        {"pinged_player_id", ping.PlayerId},
                                                        {"pinged_player_nick", ping.PlayerNick},
                                                        {"clan_id", ping.ClanId},
                                                        {"clan_name", ping.ClanTitle}}));
    GameCore::DelegateUtils::SafeInvoke(onSuccess);
  };
  core.PingPlayer(ping, note, std::move(onFail));
}

// Pings are only saved as long as their cooldown lasts.
Engine::Json PingManager::ToJson() {
  ClearObsoletePings();
  return Engine::Json::Object({{"player_pings", Engine::ToJson(playerPings)}});
}

void PingManager::FromJson(const Engine::Json& node) {
  playerPings.clear();
  Engine::ReadTolerantly(node["player_pings"], playerPings);
  ClearObsoletePings();
}

void PingManager::ClearObsoletePings() {
  std::erase_if(playerPings, [&](const PlayerPing& ping) {
    return ping.PingTime + pingParams.PingCooldown < TimeModule::TotalTime();
  });
}

}  // namespace Quenvale::Clans
