#pragma once

#include <cstdint>

#include "core/features/GCConfig.h"

// For a game with an arena, in which players fight each other. What its alerts tell stands beside them, in
// src/ui/alerts/arena/.
namespace Quenvale::GameCore::Features::PVPArena {

// "features/pvpArena.json".
struct PVPArenaFeatureConfig final : FeatureConfig {
  bool autoSync = true;            // with the server
  std::int64_t syncInterval = 60;  // seconds

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, enabled, autoSync, syncInterval); }
};

// A fight that others had with the player while he was away.
struct PVPArenaOfflineBattleItem {};

// What the player is shown of all that has happened since the last time.
struct PVPArenaEventProcessingOptions {
  bool ShowSeasonEnd = true;
  bool ShowOfflineBattles = true;
  bool ShowLeagueChange = false;
  bool Force = false;

  static const PVPArenaEventProcessingOptions Default;
};
inline constexpr PVPArenaEventProcessingOptions PVPArenaEventProcessingOptions::Default{};

}  // namespace Quenvale::GameCore::Features::PVPArena
