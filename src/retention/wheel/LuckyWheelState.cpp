#include "retention/wheel/LuckyWheelState.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

void LuckyWheelState::Describe(Engine::Fields& field) {
  constexpr Engine::Between kTime{0, 1'000'000'000'000};
  field("rll_cntr", RollCounter);
  field("lck_whl_rld_cntr", RolledCounter);
  field("lck_whl_rld_cntr_manual", RolledCounterManual);
  field("increase_reward", IncreaseReward);
  field("lck_whl_itm", Items);
  field("lck_whl_end_time", EndTime, kTime);
  field("lck_whl_end_timer_str", TimerStarted);
  field("lck_whl_rst_time", ResetTime, kTime);
  field("lck_whl_rst_str", ResetTimerStarted);
  field("itms_cntr", DesignedItemsCount, Engine::Between{0, RollCounter::kMost});
  field("hv_act_rll", HaveActiveRoll);
  field("s_act_rll_hrd_crr", IsActiveRollHardCurrency);
  field("IsActiveRollManual", IsActiveRollManual);
  field("drwn_itm", DrawnItem);
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
