#pragma once

#include <string>

#include "clans/service/clanserver/VersusEventData.h"
#include "server/clans/events/EventRules.h"
#include "server/clans/events/VersusRules.h"

// What a player can still do in the versus event: battles take energy, which comes back with time or for a
// price.
namespace Quenvale::HomeServer {

class VersusEnergy {
 public:
  VersusEnergy(const Request& request, const VersusRules& rules, const HeldEvent& event,
               std::string playerId);

  Clans::VersusEventEnergyData Data() const;

  // Refuses if there is no energy. If the last battle was never finished, the player goes on with it for
  // free: the answer to its beginning may have got lost.
  void BeginBattle(bool takesEnergy);
  void EndBattle();  // refuses if he has begun none
  void Refill();     // refuses if he has had all refills

 private:
  void Save() const;

  const Request& request;
  const VersusRules& rules;
  const HeldEvent& event;
  const std::string playerId;

  std::int32_t energy;
  std::int64_t since;  // when the next point of energy began to grow
  std::int32_t refills = 0;
  bool isFighting = false;
};

}  // namespace Quenvale::HomeServer
