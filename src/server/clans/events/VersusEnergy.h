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

  // Refuses if there is no energy. Whoever never told how his last battle ended goes on with that one: its
  // beginning may have got lost on the way to him.
  void BeginBattle(bool takesEnergy);
  void EndBattle();  // refuses if there was none
  void Refill();     // refuses if he has had all

 private:
  void Save() const;

  const Request& request;
  const VersusRules& rules;
  const HeldEvent& event;
  const std::string playerId;

  std::int32_t energy;
  std::int64_t since;  // when the point that comes next began to grow
  std::int32_t refills = 0;
  bool isFighting = false;
};

}  // namespace Quenvale::HomeServer
