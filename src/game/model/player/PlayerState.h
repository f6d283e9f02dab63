#pragma once

#include <cstdint>

#include "clans/service/player/LocalPlayer.h"
#include "core/clock/TimeModule.h"

namespace Quenvale::Emberfield::Model {

// The player, with what only the game itself knows of him.
struct PlayerState final : GameServer::LocalPlayer {
  std::int64_t RegistrationAttemptTime = 0;  // in the game's lifetime: when he was last asked to register
  std::int64_t StartGameDate = GameCore::Features::Chronometer::TimeModule::ActualTime();

  void Describe(Engine::Fields& field) {
    LocalPlayer::Describe(field);
    field("rg_attmpt_tm", RegistrationAttemptTime);
    field("strt_gm_dt", StartGameDate);
  }
};

}  // namespace Quenvale::Emberfield::Model
