#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/adapters/Badges.h"
#include "data/Fields.h"

namespace Quenvale::GameServer {

// The game's own data for other players. The game server keeps them as they are.
struct PlayerGameData {
  double WeeklyScore = 0;
  std::int64_t WeeklySpheres = 0;
  std::string SubscriptionId;  // empty without a subscription
  std::string ClanJoinToken;
  GameCore::ActiveBadge ActiveBadge;
  std::vector<GameCore::PlayerBadge> UnlockedBadges;

  void Describe(Engine::Fields& field);
};

// A player as the game server knows him.
struct ServerPlayer {
  std::string Id;
  std::string Nick;  // empty until the player registers
  std::string Country;
  std::string Icon;  // as JSON text
  std::int64_t League = 0;
  std::int64_t RegisterDate = 0;  // Unix seconds
  double Score = 0;
  std::int64_t Spheres = 0;  // the score as a whole number, since the server knows no spheres
  PlayerGameData GameData;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::GameServer
