#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "clans/modules/perks/GamePerk.h"
#include "core/adapters/Icon.h"
#include "data/Fields.h"

namespace Quenvale::Clans {

// A reward for the clan's place in the top, which the player can still take.
struct ClanTop {
  std::int64_t rewardDate = 0;
  std::int32_t rewardPlace = 0;

  void Describe(Engine::Fields& field) {
    field("date_reward", rewardDate);
    field("place_reward", rewardPlace);
  }
};

// The news of the clan for a member who comes back.
struct PlayerMainInfo {
  std::int64_t lastEntry = 0;
  std::int64_t unread = 0;  // in the clan's feed
  std::int64_t globalChatUnread = 0;
  std::int64_t donationsAmount = 0;
  ClanTop clanTop;
  std::int64_t nextBattleTime = -1;
  bool haveBattle = false;
  Engine::Json events;  // for the clan's events; missing if there are none
  std::vector<std::int64_t> givenResources;
  std::vector<GamePerk> activePerks;  // of the clan

  void Describe(Engine::Fields& field);
};

struct UpdateScoreAnswer {
  bool scoreUpdated = false;
  double clanScore = 0;

  void Describe(Engine::Fields& field) {
    field("score_updated", scoreUpdated);
    field("clan_score", clanScore);
  }
};

struct LevelUpPerkAnswer {
  std::vector<GamePerk> ActivePerks;  // all that the clan has raised

  void Describe(Engine::Fields& field) { field("perks", ActivePerks); }
};

struct PlayerPerkInfo {
  std::string playerId;
  std::vector<GamePerk> activePerks;  // of his clan

  void Describe(Engine::Fields& field) {
    field("player_id", playerId);
    field("perks", activePerks);
  }
};

struct ClanData {
  std::string id;
  std::string title;
  std::shared_ptr<GameCore::Icon> icon;

  void Describe(Engine::Fields& field);
};

struct PlayersClanDataUnion {
  std::vector<ClanData> clansData;
  std::map<std::string, std::int32_t> indexByPlayerId;

  // Null if the player has no clan.
  const ClanData* GetClanDataByPlayerId(const std::string& playerId) const;
  void Reset() { *this = {}; }

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
