#include "host/season/HostBattlePass.h"

#include <algorithm>

#include "backend/VORNFilesFeature.h"
#include "core/clock/ChronometerFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/results/DelegateUtils.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "motion/Motion.h"
#include "persistence/save/SaveFeature.h"
#include "ui/alerts/AlertsFeature.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameCore::Features;
using BattlePass::BattlePassLevelInfo;

constexpr float kAnswerTime = 1;  // seconds until a purchase is through

void Prepare() {
  HostBattlePass& pass = *Engine::The<RunningPass>().pass;
  BattlePass::BattlePassConfig config;
  const std::string text = GetFeature<VORNFiles::VORNFilesFeature>().TextByName("battle_pass.json");
  Engine::ReadStrictly(Engine::Json::Parse(text), config, "battle_pass.json");
  pass.SetConfig(config.BattlePassData.at(0));
  pass.Inject(GetFeature<Chronometer::ChronometerFeature>(), GetFeature<Alerts::AlertsFeature>(), nullptr);

  auto& saves = *GetFeature<Save::SaveFeature>().SaveManager();
  if (const auto saved = saves.GetSaveDataByKey("battle_pass")) pass.FromJson(saved->data);
  saves.AddSaveable(pass);
  if (!pass.IsBattlePassStarted()) pass.TriggerBattlePass();

  auto& core = GetFeature<CoreDefaults::CoreDefaultsFeature>();
  core.OnGameConnectedToCore.Add(pass, [&] { pass.InjectAdapters(*core.GameAdapter()); });
}

const HostSetup setup(Prepare);
const HostButton open("Season pass", "Open pass", [] { OpenPanel("season/Panel"); });
const HostButton points("Season pass", "Win a point", [] { Engine::The<RunningPass>().pass->AddPoints(1); });

}  // namespace

const BattlePass::StageConfig* HostBattlePass::FindStage(std::int32_t level) const {
  return level >= 1 && level <= StageCount() ? &config.StagesList[static_cast<std::size_t>(level - 1)]
                                             : nullptr;
}

void HostBattlePass::Inject(Chronometer::ChronometerFeature& newChronometer, Alerts::AlertsFeature&,
                            IAnalyticsAdapter*) {
  chronometer = &newChronometer;
  chronometer->Ticked.Add(*this, [this](auto&, const auto&) { FinishInTime(); });
}

void HostBattlePass::TriggerBattlePass() {
  Reset();
  state.EstimatedEndTimestamp = chronometer->TotalTime() + config.TimeToEnd;
  OnDataChanged.Raise();
}

void HostBattlePass::Finish() {
  state.EstimatedEndTimestamp = 0;
  OnDataChanged.Raise();
}

void HostBattlePass::FinishInTime() {
  if (IsBattlePassStarted() && GetSecondsToEnd() == 0) Finish();
}

std::int64_t HostBattlePass::GetSecondsToEnd() const {
  return std::max<std::int64_t>(state.EstimatedEndTimestamp - chronometer->TotalTime(), 0);
}

std::optional<std::int64_t> HostBattlePass::GetSkipPrice() const {
  const auto* stage = IsBattlePassStarted() ? FindStage(Level()) : nullptr;
  return stage ? std::optional(stage->SkipPrice) : std::nullopt;
}

std::optional<std::int32_t> HostBattlePass::GetLevelCompletionPoints(std::int32_t level) const {
  const auto* stage = FindStage(level);
  return stage ? std::optional(stage->CompletionPoints) : std::nullopt;
}

void HostBattlePass::AddPoints(std::int32_t added) {
  if (!IsBattlePassStarted() || !CurrentCompletionPoints()) return;
  state.CurrentPoints += added;
  if (state.CurrentPoints >= *CurrentCompletionPoints()) return AddLevel();
  OnDataChanged.Raise();
}

void HostBattlePass::AddLevel() {
  if (!FindStage(Level())) return;
  ++state.CurrentLevel;
  state.CurrentPoints = 0;
  OnDataChanged.Raise();
}

// A stage has to be completed first.
bool HostBattlePass::CheckCanTakeReward(const BattlePassLevelInfo& reward) const {
  return reward.Level < Level() && (!reward.IsPaid || Purchased()) && !CheckRewardTaken(reward);
}

bool HostBattlePass::CheckRewardTaken(const BattlePassLevelInfo& reward) const {
  const auto& taken = reward.IsPaid ? state.TakenPaidRewardsList : state.TakenFreeRewardsList;
  return std::ranges::count(taken, reward.Level) > 0;
}

bool HostBattlePass::TakeReward(const BattlePassLevelInfo& reward) {
  if (!CheckCanTakeReward(reward)) return false;
  const BattlePass::StageConfig& stage = *FindStage(reward.Level);
  const BattlePass::RewardConfig& given = *(reward.IsPaid ? stage.PaidReward : stage.FreeReward).BaseReward;
  (reward.IsPaid ? state.TakenPaidRewardsList : state.TakenFreeRewardsList).push_back(reward.Level);
  Engine::The<Wallet>().Add(given.AdditionalInfo["currency"].ToString(),
                            given.AdditionalInfo["amount"].ToDouble());
  OnDataChanged.Raise();
  return true;
}

void HostBattlePass::TryPurchaseSkipStage(Block<> onSucceed, FailBlock onFail) {
  Pay(
      GetSkipPrice().value_or(0), [this] { AddLevel(); }, std::move(onSucceed), std::move(onFail));
}

void HostBattlePass::TryPurchaseBattlePass(Block<> onSucceed, FailBlock onFail) {
  const auto deliver = [this] {
    state.PassPurchased = true;
    OnDataChanged.Raise();
  };
  Pay(config.HardCurrencyCompletePrice, deliver, std::move(onSucceed), std::move(onFail));
}

// One purchase at a time: an impatient second press must not pay twice.
void HostBattlePass::Pay(std::int64_t price, std::function<void()> deliver, Block<> onSucceed,
                         FailBlock onFail) {
  if (isBuying) return DelegateUtils::SafeInvoke(onFail);
  isBuying = true;
  OnDataChanged.Raise();
  const auto amount = static_cast<double>(price);
  const Block<> take = [this, amount, deliver = std::move(deliver), onSucceed = std::move(onSucceed)] {
    game->SpendHardCurrency(amount, PlaceOfSpendResources::BattlePass);
    deliver();
    onSucceed();
  };
  Engine::AfterRealTime(*this, kAnswerTime, [this, amount, take, onFail = std::move(onFail)] {
    isBuying = false;
    OnDataChanged.Raise();
    if (!IsBattlePassStarted()) return DelegateUtils::SafeInvoke(onFail);  // the season has just ended
    game->PrepareForSpendHardCurrency(amount, take, onFail);
  });
}

}  // namespace Host
