#include "clans/service/gameserver/UserTopResponse.h"

#include "clans/service/player/PlayerProfileCache.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"

namespace Quenvale::GameServer {

void LoadProfiles(UserTopResponse page, PlayerProfileCache& profiles,
                  GameCore::Block<UserTopResponse> onSuccess) {
  std::vector<std::string> ids = {page.LocalUserInfo.PlayerId};
  for (const UserTopInfo& player : page.PlayersList) ids.push_back(player.PlayerId);

  const auto give = [page = std::move(page), &profiles, onSuccess = std::move(onSuccess)](bool allLoaded) {
    UserTopResponse filled = page;
    const auto fill = [&](UserTopInfo& player) {
      const bool hasProfile = allLoaded || profiles.IsRecent(player.PlayerId);
      if (hasProfile) player.Profile = profiles.GetCachedPlayer(player.PlayerId);
      return hasProfile;
    };
    fill(filled.LocalUserInfo);
    std::erase_if(filled.PlayersList, [&](UserTopInfo& player) { return !fill(player); });
    GameCore::DelegateUtils::SafeInvoke(onSuccess, std::move(filled));
  };
  profiles.LoadPlayersAsync(ids, Engine::Bound(profiles, [give] { give(true); }),
                            Engine::Bound(profiles, [give](auto&&...) { give(false); }));
}

}  // namespace Quenvale::GameServer
