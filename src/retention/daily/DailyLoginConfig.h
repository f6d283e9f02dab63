#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "data/Fields.h"

// The calendar of the daily login, as its parameter file has it.
namespace Quenvale::GameCore::Features::DailyLogin {

struct DailyLoginReward {
  std::int32_t Type = 0;        // chooses its look
  Engine::Json AdditionalInfo;  // the game makes the reward from this

  void Describe(Engine::Fields& field) {
    field("type", Type);
    field("additional_info", AdditionalInfo);
  }
};

struct DailyLoginRewardsConfig {
  std::int32_t Day = 0;  // from 1 on
  std::optional<DailyLoginReward> MainReward;
  std::optional<DailyLoginReward> AlternativeReward;  // if the game refuses the main reward

  void Describe(Engine::Fields& field) {
    field("day", Day, Engine::AtLeast(1));
    field("main_reward", MainReward);
    field("alternative_reward", AlternativeReward);
  }
};

// One daily login: a run of days.
struct DailyLoginElementConfig {
  std::int32_t Id = 0;
  std::int32_t DayTimeDuration = 0;  // in days
  std::vector<DailyLoginRewardsConfig> RewardsList;

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("day_time_duration", DayTimeDuration, Engine::AtLeast(1));
    field("rewards", RewardsList);
  }
};

struct DailyLoginConfig {
  std::vector<DailyLoginElementConfig> DailyLoginElementConfigs;

  void Describe(Engine::Fields& field) { field("dl_list", DailyLoginElementConfigs); }
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
