#pragma once

#include <string>

#include "clans/service/player/LocalPlayer.h"
#include "core/results/Callbacks.h"
#include "persistence/save/ISaveProvider.h"

namespace Host {

// The player of the host, with an id and a key from the game's server. Clans ask for both.
class HostPlayer final : public Quenvale::GameCore::Features::Save::ISaveable {
 public:
  Engine::Lifetime lifetime;
  Quenvale::GameServer::LocalPlayer record;

  void KeepIn(Quenvale::GameCore::Features::Save::ISaveProvider& save);
  Quenvale::GameCore::Features::Save::SaveData ToSaveData() override;

  // Gets an id and a key unless he has them. Calls `onEnd` in any case.
  void Meet(Quenvale::GameCore::Block<> onEnd);
  // Keeps the profile only if the server takes it.
  void Show(const std::string& nickname, const std::string& icon, const std::string& country,
            Quenvale::GameCore::Block<> onSuccess, Quenvale::GameCore::FailBlock onFail);
};

}  // namespace Host
