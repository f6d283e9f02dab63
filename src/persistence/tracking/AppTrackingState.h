#pragma once

#include <cstdint>
#include <optional>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::AppTracking {

// What is known of earlier requests to the player. The preferences keep what has to outlast the save.
class AppTrackingState {
 public:
  AppTrackingState();

  std::int64_t PreviousAlertTime = 0;  // a TimeModule::TotalTime; 0: never
  std::int32_t AlertViewCount = 0;
  bool AllowedEarlierInAlert = false;
  bool SystemAlertShown = false;
  std::optional<bool> HasAdvertisingId;  // empty: not known yet

  void FromJson(const Engine::Json& record);
  Engine::Json ToJson() const;
  void WritePreferences() const;
};

}  // namespace Quenvale::GameCore::Features::AppTracking
