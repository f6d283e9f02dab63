#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "clans/service/clanserver/Battle.h"
#include "clans/service/clanserver/CommandParts.h"
#include "clans/service/members/ClanUser.h"

namespace Quenvale::Clans::Commands {

struct BattleQuestion {
  std::int64_t BattleId = 0;

  Signature Signed() const { return ByGame(std::to_string(BattleId)); }
  void Describe(Engine::Fields& field) { field("battle_id", BattleId); }
};
struct GetBattleInfo : BattleQuestion {
  static constexpr std::string_view kName = "clan-user/battle-info";
  static constexpr std::string_view kAnswer = "battle";
  using Answer = Battle;
};
// The members who have gained most for their clans.
struct GetBattleTopUsers : BattleQuestion {
  static constexpr std::string_view kName = "clan-user/battle-top-users";
  static constexpr std::string_view kAnswer = "users";
  using Answer = ClanUserList;
};

// Asks whether the player gets a reward for his place among the top users. Can be repeated.
struct GrabBattleReward {
  static constexpr std::string_view kName = "clan-user/grab-battle-reward";
  static constexpr std::string_view kAnswer = "success";
  using Answer = bool;

  std::string PlayerId;
  std::int64_t BattleId = 0;

  Signature Signed() const { return ByPlayer(PlayerId, PlayerId + std::to_string(BattleId)); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("battle_id", BattleId);
  }
};

}  // namespace Quenvale::Clans::Commands
