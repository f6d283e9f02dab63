#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/adapters/Badges.h"
#include "data/Fields.h"

namespace Quenvale::GameServer {

// The game's own data about its player, for the others to see. The game server keeps them as they are.
struct PlayerGameData {
  double WeeklyScore = 0;
  std::int64_t WeeklySpheres = 0;
  std::string SubscriptionId;  // empty: he has none
  std::string ClanJoinToken;
  GameCore::ActiveBadge ActiveBadge;
  std::vector<GameCore::PlayerBadge> UnlockedBadges;

  void Describe(Engine::Fields& field);
};

// A player as the game server knows him.
struct ServerPlayer {
  std::string Id;
  std::string Nick;  // empty: he has not registered
  std::string Country;
  std::string Icon;  // as JSON text
  std::int64_t League = 0;
  std::int64_t RegisterDate = 0;  // Unix seconds
  double Score = 0;
  std::int64_t Spheres = 0;  // the same score, as a whole number
  PlayerGameData GameData;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::GameServer
