#pragma once

#include <map>
#include <memory>
#include <string>

#include "clans/service/clanserver/Clan.h"
#include "core/results/Callbacks.h"
#include "events/Lifetime.h"

namespace Quenvale::Clans {

class ClanCore;

// One object for each clan that anybody has looked at. A clan that is two minutes old is loaded anew, into
// the same object.
class ClanCache {
 public:
  explicit ClanCache(ClanCore& core) : core(core) {}

  // As the clan is now, without asking the server; one that nobody has loaded has only its id.
  const std::shared_ptr<Clan>& GetClan(const std::string& clanId);
  // The same object with what somebody else knows of the clan.
  std::shared_ptr<Clan> Keep(const Clan& record);
  // A clan that is recent comes at once, unless it has to be loaded.
  void LoadClanAsync(const std::string& clanId, bool force, GameCore::Block<std::shared_ptr<Clan>> onSuccess,
                     GameCore::FailBlock onFail);

  Engine::Lifetime lifetime;

 private:
  ClanCore& core;
  std::map<std::string, std::shared_ptr<Clan>> cachedClans;
};

}  // namespace Quenvale::Clans
