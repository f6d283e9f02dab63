#pragma once

#include <cstdint>
#include <stdexcept>
#include <vector>

#include "data/Fields.h"
#include "server/clans/events/EventRules.h"

namespace Quenvale::HomeServer {

// The "details" of the versus event in events.json. `stars` and `bonus` are in the order of the points' ids.
struct VersusRules {
  std::vector<std::int32_t> stars;  // for a battle won on each point
  std::vector<std::int32_t> bonus;  // further stars for the clan that holds each point
  std::int32_t clans = 3;           // that fight for one map
  std::int32_t minStars = 0;        // that a player needs for a chest
  std::int32_t energy = 1;          // at most, and at the beginning
  std::int64_t energySeconds = 1;   // until a point of energy comes back
  std::int32_t refills = 0;         // that a player can buy in one event
  std::int32_t boss = 0;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, stars, bonus);
    field("clans", clans, Engine::AtLeast(1));
    ENGINE_FIELDS(field, minStars);
    field("energy", energy, Engine::AtLeast(1));
    field("energySeconds", energySeconds, Engine::AtLeast(1));
    ENGINE_FIELDS(field, refills, boss);
  }

  // Throws if the rule's details are wrong.
  static VersusRules Of(const EventRule& rule) {
    VersusRules rules;
    Engine::ReadStrictly(rule.details, rules, "events.json");
    if (rules.stars.empty()) throw std::runtime_error("events.json: the map needs \"stars\" for its points");
    return rules;
  }
};

}  // namespace Quenvale::HomeServer
