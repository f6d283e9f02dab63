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
  std::int64_t Place = 0;  // 0: he is not in the top
  double Score = 0;
  std::shared_ptr<const IPlayerProfile> Profile;  // comes later, see LoadProfiles

  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("place", Place);
    field("score", Score);
  }
};

// One page of the top, and where the asking player himself stands.
struct UserTopResponse {
  std::vector<UserTopInfo> PlayersList;
  UserTopInfo LocalUserInfo;

  void Describe(Engine::Fields& field) {
    field("top", PlayersList);
    field("player_stat", LocalUserInfo);
  }
};

// Gives every player of the page his profile. Whose profile can't be had leaves the page.
Engine::Task<UserTopResponse> LoadProfiles(UserTopResponse page, PlayerProfileCache& profiles);

}  // namespace Quenvale::GameServer
