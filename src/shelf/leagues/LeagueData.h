#pragma once

#include <cstdint>
#include <vector>

#include "clans/service/player/ServerPlayer.h"
#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Leagues {

// A league of players of about the same strength. No code uses it yet. Times are in seconds.
struct LeagueData {
  LeagueData() = default;
  explicit LeagueData(const Engine::Json& node) { Engine::ReadTolerantly(node, *this); }

  bool enabled = false;
  std::int64_t invalidateInterval = 0;  // after this time, the league's table is loaded again
  std::int64_t firstRewardDelay = 0;
  std::int64_t ongoingRewardDelay = 0;
  std::int32_t playerCountInLeague = 0;
  std::vector<GameServer::ServerPlayer> fakePlayers;  // fill the places for which there is nobody

  void Describe(Engine::Fields& field) {
    field("enabled", enabled);
    field("invalidate_interval", invalidateInterval);
    field("first_reward_delay", firstRewardDelay);
    field("ongoing_reward_delay", ongoingRewardDelay);
    field("league_player_count", playerCountInLeague);
    field("league_fake_players", fakePlayers);
  }
};

}  // namespace Quenvale::GameCore::Features::Leagues
