#pragma once

#include <cstdint>

#include "core/features/GCConfig.h"

// For games with an arena, in which players fight each other. The arena's alerts are in src/ui/alerts/arena/.
namespace Quenvale::GameCore::Features::PVPArena {

// The content of "features/pvpArena.json". No code reads it yet.
struct PVPArenaFeatureConfig final : FeatureConfig {
  bool autoSync = true;            // with the server
  std::int64_t syncInterval = 60;  // seconds

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, enabled, autoSync, syncInterval); }
};

// A fight in the player's absence. No code uses it yet.
struct PVPArenaOfflineBattleItem {};

// Which news about his absence the player sees. No code uses it yet.
struct PVPArenaEventProcessingOptions {
  bool ShowSeasonEnd = true;
  bool ShowOfflineBattles = true;
  bool ShowLeagueChange = false;
  bool Force = false;

  static const PVPArenaEventProcessingOptions Default;
};
inline constexpr PVPArenaEventProcessingOptions PVPArenaEventProcessingOptions::Default{};

}  // namespace Quenvale::GameCore::Features::PVPArena
