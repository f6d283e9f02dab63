/*
 * Turns a battle's clan list into numbered calls of one callback. The player's own clan comes
 * straight from the clans' state, the others through the clan cache, where a failure is only
 * logged.
 */
#include "shelf/clanevents/ui/BattleClans.h"

#include "clans/service/core/ClanCache.h"
#include "clans/service/core/ClansFeature.h"
#include "core/results/Logger.h"
#include "text/Format.h"

namespace Quenvale::Clans {

void LoadClansOfBattle(const Battle& battle, bool loadsOwnAnew, const ShowClanOfBattle& show) {
  const IState& state = TheClans().State();
  const auto logFailure = [](std::int64_t code, const std::string& message) {
    GameCore::Logger::Warning("BattleClans", Engine::Format("LoadClan: {0}; {1}", code, message));
  };
  int position = 0;
  for (const BattleClanData& data : battle.ClansData) {
    // The number is fixed here, before an answer comes, so a failed clan leaves a gap: if the
    // second of three fails, 1 and 3 are shown.
    const auto showClan = [show, data, place = ++position](const auto& clan) { show(place, clan, data); };
    if (!state.IsUserClan(data.id)) {
      state.ClanCache()->LoadClanAsync(data.id, false, showClan, logFailure);
      continue;
    }
    showClan(state.Clan());
    if (loadsOwnAnew) TheClans().GetClan(state.Clan(), showClan, logFailure);
  }
}

}  // namespace Quenvale::Clans
