#include "clans/service/core/ClanParams.h"

#include <utility>

namespace Quenvale::Clans {

ClanParams ClanParams::Read(Engine::Json file) {
  ClanParams params;
  Engine::ReadTolerantly(file, params);
  params.file = std::move(file);
  return params;
}

void ClanParams::Describe(Engine::Fields& field) {
  field("server", server);
  field("purchase_confirmation_enabled", purchaseConfirmationAlertEnabled);
  field("update_player_cost", updatePlayerCost);
  field("create_clan_cost", createClanCost);
  field("update_clan_cost", updateClanCost);
  field("update_request_delay", updateRequestDelay);
  field("update_request_important_delay", updateRequestImportantDelay);
  field("enable_push_toggle", pushToggleEnabled);
}

}  // namespace Quenvale::Clans
