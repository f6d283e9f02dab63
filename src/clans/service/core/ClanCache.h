#pragma once

#include <map>
#include <memory>
#include <string>

#include "clans/service/clanserver/Clan.h"
#include "core/results/Callbacks.h"
#include "events/Lifetime.h"

namespace Quenvale::Clans {

class ClanCore;

// Keeps one object for each clan. After two minutes, the next request reloads the clan into it.
class ClanCache {
 public:
  explicit ClanCache(ClanCore& core) : core(core) {}

  // The clan as it was last loaded. A clan that was never loaded only has its id.
  const std::shared_ptr<Clan>& GetClan(const std::string& clanId);
  // Copies `record` into the clan's object, and returns this object.
  std::shared_ptr<Clan> Keep(const Clan& record);
  // Loads the clan only if it wasn't loaded recently, or if `force` is set.
  void LoadClanAsync(const std::string& clanId, bool force, GameCore::Block<std::shared_ptr<Clan>> onSuccess,
                     GameCore::FailBlock onFail);

  Engine::Lifetime lifetime;

 private:
  ClanCore& core;
  std::map<std::string, std::shared_ptr<Clan>> cachedClans;
};

}  // namespace Quenvale::Clans
