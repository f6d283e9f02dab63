#pragma once

#include <string>

#include "data/Fields.h"

namespace Quenvale::GameServer {

// What the parameter file of the game server says.
struct GameServerParams {
  std::string Server;                        // the server's address, without a slash at the end
  double UpdatePlayerCost = 0;               // of a new name, icon or country, in hard currency
  bool PurchaseConfirmationEnabled = false;  // whether the player is asked before he pays

  void Describe(Engine::Fields& field) {
    field("server", Server);
    field("update_player_cost", UpdatePlayerCost, Engine::AtLeast(0));
    field("purchase_confirmation_enabled", PurchaseConfirmationEnabled);
  }
};

}  // namespace Quenvale::GameServer
