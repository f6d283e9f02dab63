#include "retention/daily/DailyLoginState.h"

#include "core/clock/TimeModule.h"

namespace Quenvale::GameCore::Features::DailyLogin {

void DailyLoginState::FromJson(const Engine::Json& node) {
  Id = node["id"].ToInt();
  StartDay = node["start_day"].ToInt();
  FinishedDay = node["finished_day"].ToInt();
  AddedDays = node["added_days"].ToInt();
  OverrideCurrentDay = node["override_current_day"].ToInt();
  SubstractedSeconds = Chronometer::TimeModule::ReadTime(node["substract_seconds"]);
  TakedRewards.clear();
  for (const Engine::Json& taken : node["taked_rewards"].Items()) {
    TakedRewards.emplace(taken["id"].ToInt(), taken["level"].ToBool());
  }
}

Engine::Json DailyLoginState::ToJson() const {
  Engine::Json rewards = Engine::Json::Array();
  for (const auto& [day, isMain] : TakedRewards) {
    rewards.Add(Engine::Json::Object({{"id", day}, {"level", isMain}}));
  }
  return Engine::Json::Object({{"id", Id},
                               {"start_day", StartDay},
                               {"finished_day", FinishedDay},
                               {"added_days", AddedDays},
                               {"override_current_day", OverrideCurrentDay},
                               {"substract_seconds", SubstractedSeconds},
                               {"taked_rewards", std::move(rewards)}});
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
