#pragma once

#include <cstdint>
#include <optional>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::AppTracking {

// What is known of earlier attempts. A part of it lies in the preferences, so that it outlasts the save.
class AppTrackingState {
 public:
  AppTrackingState();

  std::int64_t PreviousAlertTime = 0;  // in the game's lifetime; 0: never
  std::int32_t AlertViewCount = 0;
  bool AllowedEarlierInAlert = false;
  bool SystemAlertShown = false;
  std::optional<bool> HasAdvertisingId;  // none: nobody has asked yet

  void FromJson(const Engine::Json& record);
  Engine::Json ToJson() const;
  void WritePreferences() const;
};

}  // namespace Quenvale::GameCore::Features::AppTracking
