// The part of ClanCore that finds clans and players.

#include <algorithm>
#include <optional>

#include "clans/service/clanserver/ClanCommands.h"
#include "clans/service/core/ClanCore.h"
#include "clans/service/core/ValidateHelper.h"
#include "clans/service/gameserver/GameServerFeature.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Failure;
using GameCore::Report;
using GameCore::DelegateUtils::SafeInvoke;

void ClanCore::GetTimeTop(std::int32_t page, const std::string& timeType, const std::string& country,
                          Block<TimeTopResponse> onSuccess, FailBlock onFail) {
  Report(LoadTop(page, timeType, country), std::move(onSuccess), std::move(onFail));
}

// The server's top lacks the clans' names, so each clan is loaded, or left out if that fails. Fails if no
// clan can be loaded.
Engine::Task<TimeTopResponse> ClanCore::LoadTop(std::int32_t page, std::string timeType,
                                                std::string country) {
  // A copy, since the player's clan may change during the waits below. It is empty if he has no
  // clan.
  const std::string ownId = state.Clan() ? state.Clan()->Id : "";
  TimeTopResponse top =
      co_await connection.Ask(Commands::GetTimeTop{timeType, page, ownId, country}, {.PlayerClanId = ownId});
  // A separate list, because clans are erased from top.Clans further down. Its order stays fixed,
  // so loads[i] belongs to wanted[i] throughout.
  ClanList wanted = top.Clans;
  const auto own = std::ranges::find(wanted, ownId, [](const auto& clan) { return clan->Id; });
  if (own != wanted.end()) {
    // The player's clan is on this page, so UserClan is pointed at the page's own entry. The clan
    // is then loaded once, and both places show the same object.
    top.UserClan = *own;
  } else if (top.UserClan) {
    // The player's clan is not on this page, so it is loaded as an extra one: a page of 20 clans
    // makes 21 loads.
    wanted.push_back(top.UserClan);
  }

  std::vector<Engine::Task<std::shared_ptr<Clan>>> loads;  // all at once
  for (const auto& clan : wanted) loads.push_back(LoadClan(clan));
  std::optional<Failure> failure;
  for (std::size_t i = 0; i < loads.size(); ++i) {
    try {
      // The returned clan is not used, as top keeps the pointers it came with. Only a Failure is
      // caught, and it costs just this clan; other exceptions end the whole method.
      co_await loads[i];
    } catch (const Failure& missing) {
      // A later failure replaces an earlier one, so the last is the one that may be thrown below.
      failure = missing;
      std::erase(top.Clans, wanted[i]);
      if (top.UserClan == wanted[i]) top.UserClan = nullptr;
    }
  }
  // If one of three clans fails, the other two are returned without an error. A page that came
  // empty, with no load failing, is a valid answer too.
  if (failure && top.Clans.empty()) throw *failure;
  co_return top;
}

void ClanCore::GetUsersTop(std::int32_t page, const std::string& timeType, const std::string& country,
                           Block<GameServer::UserTopResponse> onSuccess, FailBlock onFail) {
  Report(LoadUsersTop(page, timeType, country), std::move(onSuccess), std::move(onFail));
}

Engine::Task<GameServer::UserTopResponse> ClanCore::LoadUsersTop(std::int32_t page, std::string timeType,
                                                                 std::string country) {
  Check(state.Game());
  auto top = co_await GameCore::Answer(
      *this,
      gameServer.Connection().GetUsersTop(PlayerId(), state.Game()->PlayerKey(), page, timeType, country));
  // Noted now, because the list is moved into LoadProfiles on the next line.
  const bool isEmpty = top.PlayersList.empty();
  top = co_await GameServer::LoadProfiles(std::move(top), *state.ProfileCache());
  // A list that had players and comes back with none counts as a failure: 10 before and 0 after
  // fails, while 0 before and 0 after passes.
  Check(isEmpty || !top.PlayersList.empty());
  co_return top;
}

void ClanCore::GetRecommendedClans(Block<TopResponse> onSuccess, FailBlock onFail) {
  // Has to come before the next line, which dereferences the game. The caller is told at once
  // through onFail, and no request is sent.
  if (!state.Game()) return SafeInvoke(onFail);
  const GameCore::IGameAdapter& game = *state.Game();
  const Commands::GetRecommendedClans command{ValidateHelper::ValidateCountry(game.Country()), PlayerId(),
                                              game.Score(), state.Clan() ? state.Clan()->Id : ""};
  Report(connection.Ask(command), std::move(onSuccess), std::move(onFail));
}

void ClanCore::SearchClan(const ClanSearch& search, std::int32_t page, Block<ClanList> onSuccess,
                          FailBlock onFail) {
  Commands::SearchClan command{search.search, search.country, search.publicOnly, {}, page};
  // The score is sent only if the search is for clans that the player can join and a game is
  // connected. Otherwise Score keeps the empty value from the braces above.
  if (search.canJoin && state.Game()) command.Score = state.Game()->Score();
  Report(connection.Ask(command), std::move(onSuccess), std::move(onFail));
}

}  // namespace Quenvale::Clans
