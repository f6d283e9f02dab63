#pragma once

#include <cstdint>
#include <string>

#include "data/Settings.h"

namespace Quenvale::GameCore::Features::Chronometer {

// Settings of the game clock.
struct TimeModuleParams final : Engine::SettingsObject {
  std::string url;  // gives the server's time
  std::string saltKey = "rand_key";
  std::string apiKey;                      // proves that the answer is genuine; never sent and never logged
  std::int64_t maxOfflinePauseTime = 120;  // seconds; a shorter pause leaves the clock valid
  std::int64_t maxOfflineTime = 172800;    // seconds without the server's time; 0: no limit
  bool workWithoutInternet = true;
  std::int64_t serverTimeDelay = 10;  // seconds added to the server's time

  // The settings named "Chronometer". Throws if there are none.
  static const TimeModuleParams& Default();

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::GameCore::Features::Chronometer
