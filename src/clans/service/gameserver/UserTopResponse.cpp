/*
 * Joins a page of the top with player profiles, loading the asking player and the listed ones in
 * one go.
 */
#include "clans/service/gameserver/UserTopResponse.h"

#include "clans/service/player/PlayerProfileCache.h"
#include "core/results/Answer.h"

namespace Quenvale::GameServer {

Engine::Task<UserTopResponse> LoadProfiles(UserTopResponse page, PlayerProfileCache& profiles) {
  std::vector<std::string> ids = {page.LocalUserInfo.PlayerId};
  for (const UserTopInfo& player : page.PlayersList) ids.push_back(player.PlayerId);
  const auto loaded = co_await GameCore::OutcomeOf(profiles.LoadPlayersAsync(ids));

  const auto fill = [&](UserTopInfo& player) {
    // If the load fails, a recent cached profile still counts: with A and B listed and just B
    // recent, B stays and A goes.
    const bool hasProfile = !loaded.failure || profiles.IsRecent(player.PlayerId);
    if (hasProfile) player.Profile = profiles.GetCachedPlayer(player.PlayerId);
    return hasProfile;
  };
  // The asking player's entry stays even without a profile, which is then null.
  fill(page.LocalUserInfo);
  std::erase_if(page.PlayersList, [&](UserTopInfo& player) { return !fill(player); });
  co_return page;
}

}  // namespace Quenvale::GameServer
