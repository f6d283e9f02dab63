#pragma once

#include <cstdint>
#include <string>

#include "data/Settings.h"

namespace Quenvale::GameCore::Features::Chronometer {

// Where the game clock gets the server's time, and how far it goes without.
struct TimeModuleParams final : Engine::SettingsObject {
  std::string url;  // of the endpoint; empty where there is no server
  std::string saltKey = "rand_key";
  std::string apiKey;                      // proves the answer; never sent and never logged
  std::int64_t maxOfflinePauseTime = 120;  // seconds; a shorter pause leaves the clock valid
  std::int64_t maxOfflineTime = 172800;    // seconds that may be played without the server's time; 0: any
  bool workWithoutInternet = true;
  std::int64_t serverTimeDelay = 10;  // seconds added to the server's time

  // The settings named "Chronometer", for a clock that was given none. Throws without them.
  static const TimeModuleParams& Default();

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::GameCore::Features::Chronometer
