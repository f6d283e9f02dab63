#pragma once

#include <string>
#include <string_view>

#include "data/Fields.h"

namespace Quenvale::Clans {

// What the parameter file of the clans says. Prices are in hard currency, delays in seconds.
struct ClanParams {
  std::string server;                             // the clan server's address, without a slash at the end
  bool purchaseConfirmationAlertEnabled = false;  // whether the player is asked before he pays
  double updatePlayerCost = 0;
  double createClanCost = 0;
  double updateClanCost = 0;
  float updateRequestDelay = 0;  // between two updates of the score
  float updateRequestImportantDelay = 0;
  bool pushToggleEnabled = false;

  // The parameters of one module, such as "ping".
  template <class Params>
  Params Of(std::string_view module) const {
    Params params;
    Engine::ReadTolerantly(file[module], params);
    return params;
  }

  static ClanParams Read(Engine::Json file);
  void Describe(Engine::Fields& field);

 private:
  Engine::Json file;
};

}  // namespace Quenvale::Clans
