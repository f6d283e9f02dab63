#include "shelf/season/BattlePassInstanceState.h"

#include <string>

#include "core/clock/TimeModule.h"

namespace Quenvale::GameCore::Features::BattlePass {
namespace {

using Chronometer::TimeModule;
using Engine::Json;

Json ToArray(const std::vector<std::int32_t>& levels) {
  Json array = Json::Array();
  for (const std::int32_t level : levels) array.Add(level);
  return array;
}

void Append(std::vector<std::int32_t>& levels, const Json& array) {
  for (const Json& level : array.Items()) levels.push_back(level.ToInt());
}

}  // namespace

void BattlePassInstanceState::Reset() {
  TakenFreeRewardsList.clear();
  TakenPaidRewardsList.clear();
  CurrentLevel = 1;
  CurrentPoints = 0;
  BattlePassStartViewed = false;
  PassPurchased = false;
}

void BattlePassInstanceState::FromJson(const Json& node) {
  if (node.IsNothing()) return;
  Append(TakenFreeRewardsList, node["taken_free_rewards"]);
  Append(TakenPaidRewardsList, node["taken_paid_rewards"]);
  EstimatedEndTimestamp = TimeModule::ReadTime(node["time_to_end"]);
  CurrentLevel = node["current_level"].ToInt(1);
  CurrentPoints = node["current_points"].ToInt();
  BattlePassStartViewed = node["start_viewed"].ToBool();
  PassPurchased = node["pass_purchased"].ToBool();
}

Json BattlePassInstanceState::ToJson() const {
  Json node = TakenRewardsToJson();
  node.Set("time_to_end", std::to_string(EstimatedEndTimestamp));
  AddProgressTo(node);
  return node;
}

Json BattlePassInstanceState::TakenRewardsToJson() const {
  return Json::Object({{"taken_free_rewards", ToArray(TakenFreeRewardsList)},
                       {"taken_paid_rewards", ToArray(TakenPaidRewardsList)}});
}

void BattlePassInstanceState::AddProgressTo(Json& node) const {
  node.Set("current_level", CurrentLevel);
  node.Set("current_points", CurrentPoints);
  node.Set("start_viewed", BattlePassStartViewed);
  node.Set("pass_purchased", PassPurchased);
}

void SeasonBattlePassInstanceState::Reset() {
  BattlePassInstanceState::Reset();
  WinCount = 0;
  AttackTimer = 0;
  PassPurchasedInPrimeTime = false;
}

void SeasonBattlePassInstanceState::FromJson(const Json& node) {
  if (node.IsNothing()) return;
  BattlePassInstanceState::FromJson(node);
  RealEndTimestamp = TimeModule::ReadTime(node["end_time"]);
  AttackTimer = TimeModule::ReadTime(node["attack_timer"]);
  PassPurchasedInPrimeTime = node["pass_purchased_in_prime_time"].ToBool();
  WinCount = node["win_count"].ToInt();
}

Json SeasonBattlePassInstanceState::ToJson() const {
  Json node = TakenRewardsToJson();
  node.Set("time_to_end", EstimatedEndTimestamp);
  node.Set("end_time", RealEndTimestamp);
  node.Set("attack_timer", AttackTimer);
  AddProgressTo(node);
  node.Set("pass_purchased_in_prime_time", PassPurchasedInPrimeTime);
  node.Set("win_count", WinCount);
  return node;
}

}  // namespace Quenvale::GameCore::Features::BattlePass
