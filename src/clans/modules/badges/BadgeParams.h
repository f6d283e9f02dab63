#pragma once

#include <map>
#include <string>

#include "data/Fields.h"

namespace Quenvale::Clans {

// "player_badges" in the parameter file of the clans.
struct BadgeParams {
  // Replaces the designers' demands and prices: {"ID": {"0": {"upgrade_value": 5}}} is for level 1. A number
  // that is left out becomes 0.
  std::map<std::string, Engine::Json> BadgesData;
  bool StartWithBlockedPeriodicCheck = false;
  float UpdateInterval = 1;  // seconds between two checks of the progress
  bool StoreEnabled = false;

  void Describe(Engine::Fields& field) {
    field("badges", BadgesData);
    field("start_with_blocked_check", StartWithBlockedPeriodicCheck);
    field("update_interval", UpdateInterval, Engine::AtLeast(1));
    field("store_enabled", StoreEnabled);
  }
};

}  // namespace Quenvale::Clans
