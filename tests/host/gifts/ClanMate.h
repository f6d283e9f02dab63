#pragma once

#include "backend/ServerKeys.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/LocalPlayer.h"
#include "core/results/Answer.h"
#include "libs/network/ServerAccess.h"
#include "persistence/save/ISaveProvider.h"

namespace Host {

// A clan mate whom the host plays itself, so that one person sees both sides. He is a player like any other,
// with a key of his own:
//
//   auto& mate = Engine::The<ClanMate>();
//   co_await mate.Join();
//   co_await mate.Ask(Commands::RequestResource{mate.Id(), type, id, 40});
class ClanMate final : public Quenvale::GameCore::Features::Save::ISaveable {
 public:
  Engine::Lifetime lifetime;

  const std::string& Id() const { return record.Id; }

  // Joins the player's clan. Fails if he has none, or if it doesn't take the mate.
  Engine::Task<> Join();

  template <class Command>
  Engine::Task<typename Command::Answer> Ask(Command command) const {
    const auto& clans = Quenvale::Clans::TheClans();
    return Quenvale::GameCore::Networking::AskServer(
        {.address = clans.Params().server,
         .secret = Quenvale::GameCore::ServerKeys::Default().clanSecret,
         .playerKey = record.PrivateKey,
         .apiVersion = clans.Configuration().serverApiVersion},
        std::move(command));
  }

  void KeepIn(Quenvale::GameCore::Features::Save::ISaveProvider& save);
  Quenvale::GameCore::Features::Save::SaveData ToSaveData() override;

 private:
  Engine::Task<> Register();

  Quenvale::GameServer::LocalPlayer record;
};

}  // namespace Host
