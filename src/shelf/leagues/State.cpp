/*
 * Converts the saved part of the league state from and to JSON.
 */
#include "shelf/leagues/State.h"

#include "core/clock/TimeModule.h"

namespace Quenvale::GameCore::Features::Leagues {

using Chronometer::TimeModule;

// Leaves the fields from the server as they are, since the save doesn't hold them.
void State::FromJson(const Engine::Json& node) {
  if (!node.IsObject()) return;
  rewardTakenCount = node["rwrdTk"].ToInt();
  oldRewardTime = TimeModule::ReadTime(node["orwdTm"]);
  rewardTime = TimeModule::ReadTime(node["rwrdTm"]);
  isLeaguesActivated = node["ileagact"].ToBool();
}

// The keys must stay the same as in FromJson, or saved values would not be found again.
Engine::Json State::ToJson() const {
  return Engine::Json::Object({{"rwrdTk", rewardTakenCount},
                               {"orwdTm", oldRewardTime},
                               {"rwrdTm", rewardTime},
                               {"ileagact", isLeaguesActivated}});
}

}  // namespace Quenvale::GameCore::Features::Leagues
