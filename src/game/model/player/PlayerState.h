#pragma once

#include <cstdint>

#include "clans/service/player/LocalPlayer.h"
#include "core/clock/TimeModule.h"

namespace Quenvale::Emberfield::Model {

// Adds to the player's record what only this game needs.
struct PlayerState final : GameServer::LocalPlayer {
  std::int64_t RegistrationAttemptTime = 0;  // TimeModule::TotalTime when he was last asked to register
  std::int64_t StartGameDate = GameCore::Features::Chronometer::TimeModule::ActualTime();

  void Describe(Engine::Fields& field) {
    LocalPlayer::Describe(field);
    field("rg_attmpt_tm", RegistrationAttemptTime);
    field("strt_gm_dt", StartGameDate);
  }
};

}  // namespace Quenvale::Emberfield::Model
