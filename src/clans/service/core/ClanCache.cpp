#include "clans/service/core/ClanCache.h"

#include "clans/service/core/ClanCore.h"
#include "core/clock/TimeModule.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::Clans {

using GameCore::DelegateUtils::SafeInvoke;

const std::shared_ptr<Clan>& ClanCache::GetClan(const std::string& clanId) {
  auto& clan = cachedClans[clanId];
  if (!clan) clan = std::make_shared<Clan>(Clan{.Id = clanId});
  return clan;
}

std::shared_ptr<Clan> ClanCache::Keep(const Clan& record) {
  const auto& clan = GetClan(record.Id);
  if (clan.get() != &record) *clan = record;
  return clan;
}

void ClanCache::LoadClanAsync(const std::string& clanId, bool force,
                              GameCore::Block<std::shared_ptr<Clan>> onSuccess, GameCore::FailBlock onFail) {
  if (clanId.empty()) return SafeInvoke(onFail, GameCore::kUnknownError, "Incorrect ClanId");
  const auto& clan = GetClan(clanId);
  const std::int64_t now = GameCore::Features::Chronometer::TimeModule::ActualTime();
  if (!force && clan->IsValid(now)) return SafeInvoke(onSuccess, clan);
  core.GetClan(clan, std::move(onSuccess), std::move(onFail));
}

}  // namespace Quenvale::Clans
