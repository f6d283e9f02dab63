#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "frame/Task.h"

namespace Quenvale::GameServer {

class IPlayerProfile;
class PlayerProfileCache;

// A player's place in the top.
struct UserTopInfo {
  std::string PlayerId;
  std::int64_t Place = 0;  // 0 if the player is not in the top
  double Score = 0;
  std::shared_ptr<const IPlayerProfile> Profile;  // null until LoadProfiles sets it

  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("place", Place);
    field("score", Score);
  }
};

// One page of the top, and the place of the player who asks.
struct UserTopResponse {
  std::vector<UserTopInfo> PlayersList;
  UserTopInfo LocalUserInfo;

  void Describe(Engine::Fields& field) {
    field("top", PlayersList);
    field("player_stat", LocalUserInfo);
  }
};

// Adds the players' profiles, and leaves out players whose profile can't be loaded.
Engine::Task<UserTopResponse> LoadProfiles(UserTopResponse page, PlayerProfileCache& profiles);

}  // namespace Quenvale::GameServer
