#pragma once

#include <cstdint>

namespace Quenvale::Emberfield::Model {

// How far the creation of the game has come, for the loading screen.
struct GameCreation {
  static constexpr std::int32_t MaxInitializeCounter = 2;
  std::int32_t InitializeCounter = 0;  // 1 while the game is being made, 2 once it is ready
};

}  // namespace Quenvale::Emberfield::Model
