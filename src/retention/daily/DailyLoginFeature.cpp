#include "retention/daily/DailyLoginFeature.h"

#include <algorithm>
#include <stdexcept>

#include "application/Application.h"
#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/adapters/IGameAdapter.h"
#include "core/clock/TimeModule.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "libs/collections/FindFirstWith.h"
#include "libs/text/DateUtils.h"
#include "text/Numbers.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const FeatureBuilder dailyLoginBuilder(FeatureDependencyType::DailyLogin, [](const GCConfig& config,
                                                                             IAppEvents&) {
  return BuildWhenEnabled<DailyLoginFeature, DailyLoginFeatureConfig>(config, "dailyLogin");
});

const ParameterReader dailyLoginReader("daily_login_defaults.json", ParameterReader::Into<DailyLoginConfig>);

constexpr std::int64_t kDay = DateUtils::SecondsInDay;

std::int64_t Now() {
  return Chronometer::TimeModule::TotalTime();
}

// The seconds to add to the game clock, so that its days change at the player's midnight.
std::int64_t SecondsAhead() {
  const std::int64_t time = Chronometer::TimeModule::ActualTime();
  const std::int64_t localTime = time + Engine::The<Engine::Clock>().ZoneOffset(static_cast<double>(time));
  return ((localTime - Now()) % kDay + kDay) % kDay;
}

}  // namespace

void DailyLoginFeatureConfig::Describe(Engine::Fields& field) {
  FeatureConfig::Describe(field);
  ENGINE_FIELDS(field, viewConfig, paramsFileName);
}

DailyLoginFeature::DailyLoginFeature(const DailyLoginFeatureConfig& config)
    : Feature(FeatureDependencyType::DailyLogin, "DailyLogin Feature"), config(config) {}

std::vector<FeatureDependencyType> DailyLoginFeature::DependencyMask() const {
  return {FeatureDependencyType::CoreDefaults, FeatureDependencyType::VORN, FeatureDependencyType::VORNFiles,
          FeatureDependencyType::Chronometer};
}

Engine::Task<> DailyLoginFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  const auto& files = featureStorage.GetFeature<VORNFiles::VORNFilesFeature>();
  const Engine::Json document = Engine::Json::TryParse(files.TextByName(config.paramsFileName));
  if (!document.IsObject()) {
    throw std::runtime_error(config.paramsFileName + " is missing or can't be read");
  }
  ApplyConfigurationPatch(document);

  auto& defaults = featureStorage.GetFeature<CoreDefaults::CoreDefaultsFeature>();
  defaults.OnGameConnectedToCore.Add(*this, [this, &defaults] { gameAdapter = defaults.GameAdapter(); });
  co_return;
}

void DailyLoginFeature::ApplyConfigurationPatch(const Engine::Json& node) {
  calendar = {};
  Engine::ReadTolerantly(node, calendar);
}

const RewardItemView* DailyLoginFeature::GetRewardViewByType(std::int32_t type) const {
  return FindFirstWith(ViewConfig().RewardItems, &RewardViewConfig::Type, type);
}

const DailyLoginElementConfig* DailyLoginFeature::FindElement(std::int32_t id) const {
  return FindFirstWith(calendar.DailyLoginElementConfigs, &DailyLoginElementConfig::Id, id);
}

const DailyLoginElementConfig* DailyLoginFeature::CurrentElementConfig() const {
  return state.Id == -1 || state.StartDay == -1 ? nullptr : FindElement(state.Id);
}

// ---- Time.

void DailyLoginFeature::TriggerDailyLogin(std::int32_t id) {
  const auto* element = FindElement(id);
  if (!element) return;
  state = {};
  state.Id = id;
  state.SubstractedSeconds = SecondsAhead();
  state.StartDay = Engine::ToInt32Saturated(static_cast<double>(Today()));
  state.FinishedDay = Engine::ToInt32Saturated(1.0 + state.StartDay + element->DayTimeDuration);
}

void DailyLoginFeature::PrepareFromSave(const Engine::Json& saveData) {
  state.FromJson(saveData);
  if (state.Id != -1 && state.SubstractedSeconds == 0) MoveToMidnight();
}

// In older versions, days began at the hour of the player's first start. CurrentDay stays the same.
void DailyLoginFeature::MoveToMidnight() {
  const std::int64_t before = Today();
  state.SubstractedSeconds = SecondsAhead();
  const auto moved = static_cast<double>(Today() - before);
  state.StartDay = Engine::ToInt32Saturated(state.StartDay + moved);
  state.FinishedDay = Engine::ToInt32Saturated(state.FinishedDay + moved);
}

std::int64_t DailyLoginFeature::Today() const {
  const std::int64_t ahead = state.Id == -1 ? SecondsAhead() : state.SubstractedSeconds;
  return (Now() + ahead + state.AddedDays * kDay) / kDay;
}

bool DailyLoginFeature::IsDailyLoginActive() const {
  const auto* element = CurrentElementConfig();
  return element && state.TakedRewards.size() < element->RewardsList.size() && SecondsToEnd() > 0;
}

std::int32_t DailyLoginFeature::CurrentDay() const {
  const bool isAhead = state.SubstractedSeconds > 0;
  if (!isAhead && state.OverrideCurrentDay != -1) return state.OverrideCurrentDay;
  const std::int64_t time = isAhead ? Now() + state.SubstractedSeconds + state.AddedDays * kDay : Now();
  return static_cast<std::int32_t>(time / kDay - state.StartDay + 1);
}

std::int64_t DailyLoginFeature::SecondsToEnd() const {
  const auto* element = CurrentElementConfig();
  const std::int64_t endDay = std::int64_t{state.StartDay} + (element ? element->DayTimeDuration : 0) + 1;
  return endDay * kDay -
         (Now() + std::max<std::int64_t>(state.SubstractedSeconds, 0) + state.AddedDays * kDay);
}

std::int64_t DailyLoginFeature::SecondsToNextDay() const {
  return kDay - (Now() + state.SubstractedSeconds + state.AddedDays * kDay) % kDay;
}

// Moves the login's clock, too, so that the time left fits the chosen day.
void DailyLoginFeature::OverrideCurrentDay(std::int32_t day) {
  const auto today = static_cast<std::int32_t>((Now() + state.SubstractedSeconds) / kDay);
  state.AddedDays = day == -1 ? 0 : day + state.StartDay - today - 1;
  state.OverrideCurrentDay = day;
}

// ---- Rewards.

const DailyLoginReward* DailyLoginFeature::RewardOf(const DailyLoginRewardsConfig& day) const {
  const auto taken = state.TakedRewards.find(day.Day);
  const bool isMain = taken != state.TakedRewards.end()
                          ? taken->second
                          : gameAdapter && gameAdapter->CanTakeDailyLoginMainReward(day.Day);
  const auto& reward = isMain ? day.MainReward : day.AlternativeReward;
  return reward ? &*reward : nullptr;
}

bool DailyLoginFeature::CheckCanTakeReward(std::int32_t day) const {
  return gameAdapter && !CheckRewardTaken(day) && CurrentDay() >= day &&
         gameAdapter->CanTakeDailyLoginMainReward(CurrentDay());
}

bool DailyLoginFeature::IsMissed(std::int32_t day) const {
  return !CheckRewardTaken(day) && day < CurrentDay() && SecondsToEnd() > 0;
}

bool DailyLoginFeature::TakeReward(std::int32_t day, bool forAds) {
  const auto* element = CurrentElementConfig();
  const auto* entry =
      element ? FindFirstWith(element->RewardsList, &DailyLoginRewardsConfig::Day, day) : nullptr;
  if (!entry || !gameAdapter || CheckRewardTaken(day)) return false;
  const bool isMain = gameAdapter->CanTakeDailyLoginMainReward(day);
  const auto& reward = isMain ? entry->MainReward : entry->AlternativeReward;
  if (!reward) return false;
  gameAdapter->TakeDailyLoginReward({.Id = day,
                                     .Type = reward->Type,
                                     .DailyLoginId = state.Id,
                                     .TakenDay = CurrentDay(),
                                     .ForAds = forAds,
                                     .AdditionalInfo = reward->AdditionalInfo});
  state.TakedRewards[day] = isMain;
  return true;
}

void DailyLoginFeature::TakeRewardForAds(std::int32_t day, Block<> onTaken, FailBlock onFail) {
  ShowAds(Engine::Bound(*this,
                        [this, day, onTaken = std::move(onTaken)] {
                          if (TakeReward(day, true)) DelegateUtils::SafeInvoke(onTaken);
                        }),
          std::move(onFail));
}

void DailyLoginFeature::ShowAds(Block<> onSuccess, FailBlock onFail) {
  if (!gameAdapter) return DelegateUtils::SafeInvoke(onFail);
  gameAdapter->ShowAds(std::move(onSuccess), std::move(onFail));
}

bool DailyLoginFeature::HasSubscription() const {
  return gameAdapter && gameAdapter->HasSubscription();
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
