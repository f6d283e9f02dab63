/*
 * Keeps a second player who can enter the player's clan and act there. At the start his record is
 * read from the save and offered for saving again, so he stays the same player from one run to the
 * next. Join registers him if he has no id yet and then moves him into the right clan.
 */
#include "host/gifts/ClanMate.h"

#include "clans/service/clanserver/MemberCommands.h"
#include "clans/service/gameserver/Commands.h"
#include "clans/service/gameserver/GameServerFeature.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "persistence/save/SaveFeature.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameServer;
namespace Commands = Quenvale::Clans::Commands;

constexpr const char* kMateSaveKey = "clanMate";

const HostSetup setup([] {
  Engine::The<ClanMate>().KeepIn(*GetFeature<Features::Save::SaveFeature>().SaveManager());
});

}  // namespace

void ClanMate::KeepIn(Features::Save::ISaveProvider& save) {
  // The saved record is read before the mate takes part in saving; otherwise an empty record could
  // replace it.
  if (const auto saved = save.GetSaveDataByKey(kMateSaveKey)) Engine::ReadTolerantly(saved->data, record);
  save.AddSaveable(*this);
}

Features::Save::SaveData ClanMate::ToSaveData() {
  return {kMateSaveKey, Engine::ToJson(record)};
}

Engine::Task<> ClanMate::Register() {
  const auto& server = GetFeature<GameServerFeature>().Connection();
  const PlayerIdentity identity =
      co_await Answer(*this, server.Ask(Quenvale::GameServer::Commands::CreatePlayer{}));
  // The id and the key go into the record first, because UpdatePlayer below sends this record.
  record.Id = identity.Id;
  record.PrivateKey = identity.PrivateKey;
  record.Nick = "Hazel";
  record.Icon = R"({"t":0,"id":4})";
  record.Country = "us";
  co_await Answer(*this, server.UpdatePlayer(record, {}, {}));
}

Engine::Task<> ClanMate::Join() {
  const auto& clan = Quenvale::Clans::TheClans().State().Clan();
  if (!clan) throw Failure(kUnknownError, "The player has no clan");
  // Copied, since the player's clan may change while the coroutine waits for answers.
  const std::string clanId = clan->Id;
  if (record.Id.empty()) co_await Register();
  const auto standing = co_await Ask(Commands::GetClanUser{record.Id, record.Id});
  const bool hasClan = standing.Status == Quenvale::Clans::UserStatus::InClan;
  // Joining again is harmless: if he is already in this clan, nothing is sent. From another clan
  // he has to leave first.
  if (hasClan && standing.User.ClanId == clanId) co_return;
  if (hasClan) co_await Ask(Commands::LeaveClan{record.Id, standing.User.ClanId});
  constexpr double kScore = 5000;  // enough for any clan
  const bool hasJoined = co_await Ask(Commands::JoinToClan{record.Id, clanId, kScore, {}});
  if (!hasJoined) throw Failure(kUnknownError, "The clan doesn't take the mate");
}

}  // namespace Host
