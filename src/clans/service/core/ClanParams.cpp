/*
 * Reads the clans' parameter file into ClanParams. Read fills the fields named in Describe and
 * then keeps the whole file, from which Of later reads the section of a single module.
 */
#include "clans/service/core/ClanParams.h"

#include <utility>

#include "backend/ParameterReader.h"

namespace Quenvale::Clans {
namespace {

const GameCore::ParameterReader clansReader("clans_defaults.json",
                                            GameCore::ParameterReader::Into<ClanParams>);

}  // namespace

ClanParams ClanParams::Read(Engine::Json file) {
  ClanParams params;
  Engine::ReadTolerantly(file, params);
  // Moved only after the fields have been read from it. Without this line Of would have no
  // sections to read.
  params.file = std::move(file);
  return params;
}

void ClanParams::Describe(Engine::Fields& field) {
  field("server", server);
  field("purchase_confirmation_enabled", purchaseConfirmationAlertEnabled);
  // Costs and delays have a lower bound of 0.
  field("update_player_cost", updatePlayerCost, Engine::AtLeast(0));
  field("create_clan_cost", createClanCost, Engine::AtLeast(0));
  field("update_clan_cost", updateClanCost, Engine::AtLeast(0));
  field("update_request_delay", updateRequestDelay, Engine::AtLeast(0));
  field("update_request_important_delay", updateRequestImportantDelay, Engine::AtLeast(0));
  field("enable_push_toggle", pushToggleEnabled);
}

}  // namespace Quenvale::Clans
