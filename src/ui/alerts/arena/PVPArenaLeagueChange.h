#pragma once

#include <cstdint>

namespace Quenvale::GameCore::Features::PVPArena {

// Where the player stands in the arena, and where he stood before. Higher leagues have higher numbers.
struct PVPArenaLeagueChange {
  std::int32_t CurrentLeague = 0;
  std::int32_t CurrentPoints = 0;
  std::int32_t PreviousLeague = 0;
  std::int32_t PreviousPoints = 0;

  bool RisenUp() const { return CurrentLeague > PreviousLeague; }
  bool DroppedDown() const { return CurrentLeague < PreviousLeague; }
};

}  // namespace Quenvale::GameCore::Features::PVPArena
