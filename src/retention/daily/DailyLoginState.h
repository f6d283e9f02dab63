#pragma once

#include <cstdint>
#include <map>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::DailyLogin {

// What is saved of the daily login.
struct DailyLoginState {
  std::int32_t Id = -1;  // of the element that runs; -1: none
  std::int32_t StartDay = -1;
  std::int32_t FinishedDay = -1;        // only for older versions, which start the next login after it
  std::int64_t SubstractedSeconds = 0;  // how far the login's days are ahead of the game clock's
  // For testers: days added to the clock, and the chosen day.
  std::int32_t AddedDays = 0;
  std::int32_t OverrideCurrentDay = -1;       // -1: the real day
  std::map<std::int32_t, bool> TakedRewards;  // by day; true for the main reward

  void FromJson(const Engine::Json& node);
  Engine::Json ToJson() const;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
