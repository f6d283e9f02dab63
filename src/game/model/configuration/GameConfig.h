#pragma once

#include <optional>
#include <string>

#include "game/model/configuration/GameCollections.h"
#include "game/model/configuration/GameData.h"

namespace Quenvale::Emberfield::Model {

// The main balance document, "parameters/main_defaults.json". A server can replace it.
struct GameConfig {
  std::string Product;
  std::string Version;
  GameData Data;
  std::optional<GameCollections> Collections;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
