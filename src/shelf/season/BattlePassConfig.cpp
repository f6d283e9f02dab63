#include "shelf/season/BattlePassConfig.h"

namespace Quenvale::GameCore::Features::BattlePass {

void StageConfig::Describe(Engine::Fields& field) {
  field("Id", Id);
  field("skip_price", SkipPrice);
  field("completion_points", CompletionPoints);
  field("free", FreeReward);
  field("paid", PaidReward);
}

void BattlePassDataConfig::Describe(Engine::Fields& field) {
  field("id", Id);
  field("type", Type);
  field("time", TimeToEnd);
  field("end_time", EndTime);
  field("win_count_to_complete", WinCountToComplete);
  field("hard_currency_complete_price", HardCurrencyCompletePrice);
  field("attack_timer", AttackTimer);
  field("name", EventNameKey);
  field("desc", EventDescKey);
  field("stages", StagesList);
}

}  // namespace Quenvale::GameCore::Features::BattlePass
