/*
 * Runs a roulette with seasons: it loads the parameters, takes payment for spins, draws prizes and
 * hands out rewards. TriggerRoulette puts a season into state, and its prices and prizes are then
 * looked up in parameters by that id. A spin goes through BuySpin, StartSpin and EndSpin; GetItem
 * draws the cell, and RewardOf tells which of its two rewards applies. The spins counted in state
 * also make chests ready. Rewards are paid through the game's adapter, which must be there before
 * prizes are drawn or paid.
 */
#include "shelf/roulette/RouletteFeature.h"

#include <algorithm>
#include <stdexcept>

#include "application/Application.h"
#include "application/Random.h"
#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/adapters/IGameAdapter.h"
#include "core/clock/TimeModule.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "core/results/Answer.h"
#include "libs/collections/FindFirstWith.h"
#include "libs/collections/RandomUtils.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const FeatureBuilder rouletteBuilder(FeatureDependencyType::Roulette, [](const GCConfig& config,
                                                                         IAppEvents&) {
  return BuildWhenEnabled<RouletteFeature, RouletteFeatureConfig>(config, "roulette");
});

const ParameterReader rouletteReader("roulette_defaults.json", ParameterReader::Into<RouletteConfig>);

}  // namespace

RouletteFeature& TheRoulette() {
  return QVGC::Features()->GetFeature<RouletteFeature>();
}

void RouletteFeatureConfig::Describe(Engine::Fields& field) {
  FeatureConfig::Describe(field);
  ENGINE_FIELDS(field, paramsFileName, rouletteViewConfig);
}

RouletteFeature::RouletteFeature(const RouletteFeatureConfig& config)
    : Feature(FeatureDependencyType::Roulette, "Roulette Feature"), config(config) {}

std::vector<FeatureDependencyType> RouletteFeature::DependencyMask() const {
  using enum FeatureDependencyType;
  return {CoreDefaults, VORN, VORNFiles, Chronometer};
}

Engine::Task<> RouletteFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  const auto& files = featureStorage.GetFeature<VORNFiles::VORNFilesFeature>();
  const Engine::Json document = Engine::Json::TryParse(files.TextByName(config.paramsFileName));
  // Stops the start of the feature with an error, where an empty configuration would leave a
  // roulette without seasons or prizes.
  if (!document.IsObject()) {
    throw std::runtime_error(config.paramsFileName + " is missing or can't be read");
  }
  ApplyConfigurationPatch(document);
  co_return;
}

void RouletteFeature::ApplyConfigurationPatch(const Engine::Json& node) {
  // Replaces the configuration instead of merging: a field absent from the node falls back to its
  // default, not to its earlier value.
  parameters = {};
  Engine::ReadTolerantly(node, parameters);
}

IRouletteAdapter& RouletteFeature::Adapter() const {
  if (!adapter) throw std::logic_error("The game has not brought its side of the roulette");
  return *adapter;
}

const RewardItemView* RouletteFeature::GetRewardViewByType(std::int32_t type) const {
  return FindFirstWith(ViewConfig().ItemsView, &RouletteViewConfiguration::ItemType, type);
}

// ---- The season.

const RouletteElementConfig* RouletteFeature::FindElement(const std::string& id) const {
  // The result points into parameters, so ApplyConfigurationPatch invalidates it. Don't keep it
  // across a co_await.
  return FindFirstWith(parameters.ElementConfigs, &RouletteElementConfig::Id, id);
}

const RouletteElementConfig* RouletteFeature::CurrentElementConfig() const {
  return state.Id.empty() ? nullptr : FindElement(state.Id);
}

void RouletteFeature::TriggerRoulette(const std::string& id, std::int64_t secondsToEnd) {
  // An id that the configuration doesn't know leads to the default season.
  const std::string season = FindElement(id) ? id : DefaultSeason;
  // Triggering the running season again keeps its spins, chests and end. Once its time is up, the
  // same id starts it afresh.
  if (state.Id == season && SecondsToEnd() > 0) return;
  // Drops all progress of the season before, including a spin that was paid but not finished.
  state = {};
  state.Id = season;
  const auto* element = CurrentElementConfig();
  const std::int64_t length = secondsToEnd == kAsConfigured && element ? element->Duration : secondsToEnd;
  state.EndTimestamp = Chronometer::TimeModule::TotalTime() + length;
}

std::int64_t RouletteFeature::SecondsToEnd() const {
  // SubstractedSeconds brings the end nearer: with an end at 1000, a time of 900 and 30 subtracted
  // seconds, 70 are left. The result is negative after the end.
  return state.EndTimestamp - Chronometer::TimeModule::TotalTime() - state.SubstractedSeconds;
}

bool RouletteFeature::IsActive() const {
  // The default season stays active after its time has run out, so SecondsToEnd can be below zero
  // here.
  return !state.Id.empty() && (SecondsToEnd() > 0 || IsDefaultSeason());
}

// ---- Prizes.

const std::vector<RouletteRewardsConfig>& RouletteFeature::Items() const {
  static const std::vector<RouletteRewardsConfig> none;
  const auto* element = CurrentElementConfig();
  return element ? element->Rewards : none;
}

bool RouletteFeature::CanTakeMainReward(const RoulettePrize& prize) const {
  return prize.MainReward && Adapter().CanTakeMainReward(*prize.MainReward);
}

const RouletteReward* RouletteFeature::RewardOf(const RoulettePrize& prize) const {
  // The game is asked anew on each call, so the answer can change once the player owns the main
  // reward. The result is null if the reward that applies isn't configured.
  const auto& reward = CanTakeMainReward(prize) ? prize.MainReward : prize.AlternativeReward;
  return reward ? &*reward : nullptr;
}

const RouletteRewardsConfig* RouletteFeature::GetItem() const {
  // Null if the season has no prizes or, before the first finished spin, if no cell is marked for
  // the tutorial.
  return Adapter().ShownTutorial() ? GetReward() : GetTutorialReward();
}

const RouletteRewardsConfig* RouletteFeature::GetTutorialReward() const {
  return FindFirstWith(Items(), &RouletteRewardsConfig::TutorialReward, true);
}

// Draws a rarity, then one of its prizes by their weights. If it has none, all prizes have the same chance.
const RouletteRewardsConfig* RouletteFeature::GetReward() const {
  const auto& items = Items();
  if (items.empty()) return nullptr;
  const std::int32_t rarity = GetRarity();
  std::vector<float> weights;
  for (const auto& item : items) {
    const auto* reward = RewardOf(item);
    // Weighs the reward the player would really get: if a main reward of rarity 3 can't be taken
    // and its alternative has rarity 1, the cell counts for rarity 1. Cells that don't fit get 0
    // instead of being skipped, so that an index into weights is also an index into items.
    weights.push_back(reward && reward->Rarity == rarity ? reward->Probability : 0);
  }
  const bool canDraw = std::ranges::any_of(weights, [](float weight) { return weight > 0; });
  const int drawn = canDraw ? RandomUtils::GetRandomIndexFromProbabilityArray(weights)
                            : Engine::The<Engine::Random>().Whole(0, static_cast<int>(items.size()));
  return &items[static_cast<std::size_t>(drawn)];
}

// Can return -1, for example if all chances add up to less than 1.
std::int32_t RouletteFeature::GetRarity() const {
  auto chances = parameters.ProbabilityConfigs;
  // Sorts a copy, so the configuration keeps its order.
  std::ranges::stable_sort(chances, {}, &ProbabilityElementConfig::Probability);
  const float drawn = Engine::The<Engine::Random>().Decimal();
  float sum = 0;
  for (const auto& chance : chances) {
    sum += chance.Probability;
    // With shares of 0.1, 0.3 and 0.6, a draw of 0.25 passes the first sum, 0.1, and stops at the
    // second, 0.4. The rarity with share 0.3 is the result.
    if (drawn < sum) return chance.Rarity;
  }
  return -1;
}

// ---- Spins.

Engine::Task<bool> RouletteFeature::BuySpin(RouletteRewardSource source) {
  // isPaying stops a second purchase while the first waits for its answer; BoughtSpin stops one
  // until the paid spin has ended.
  if (isPaying || state.BoughtSpin) co_return false;
  isPaying = true;
  bool isPaid = false;
  try {
    isPaid = co_await Pay(source);
  } catch (...) {
    // Without this reset, one failed payment would block all later ones.
    isPaying = false;
    throw;
  }
  isPaying = false;
  if (isPaid) {
    state.BoughtSpin = true;
    // Kept for EndSpin, which tells the game how the spin was paid.
    state.BoughtWith = source;
  }
  co_return isPaid;
}

Engine::Task<bool> RouletteFeature::Pay(RouletteRewardSource source) {
  if (source == RouletteRewardSource::Tutorial) co_return true;
  const auto* season = CurrentElementConfig();
  if (!season) co_return false;

  if (source == RouletteRewardSource::Tickets) {
    // Copied before the wait, as a new configuration may arrive meanwhile and leave season
    // dangling. The same goes for the price below.
    const std::int32_t price = season->TicketRollPrice;
    co_return co_await Answer<bool>(*this, [&](const Block<bool>& onAnswer) {
      Adapter().TakeTickets(
          price, [onAnswer] { onAnswer(true); },
          [onAnswer](std::int64_t, const std::string&) { onAnswer(false); });
    });
  }

  // Reached for any source other than Tutorial and Tickets.
  const double price = season->HardRollPrice;
  auto* game = QVGC::Features()->GetFeature<CoreDefaults::CoreDefaultsFeature>().GameAdapter();
  const bool hasEnough = co_await Answer<bool>(*this, [&](const Block<bool>& onAnswer) {
    game->PrepareForSpendHardCurrency(
        price, [onAnswer] { onAnswer(true); },
        [onAnswer](std::int64_t, const std::string&) { onAnswer(false); });
  });
  // The call above only settles whether the player can pay; the currency is spent here, and only
  // after a yes.
  if (hasEnough) game->SpendHardCurrency(price, PlaceOfSpendResources::Roulette);
  co_return hasEnough;
}

void RouletteFeature::StartSpin() {
  // Counts at the start, so a chest can become ready while the wheel still turns.
  ++state.SpinCount;
  state.IsSpinning = true;
}

void RouletteFeature::CancelSpin() {
  // The exchange makes a second call harmless: the count drops only for a spin in progress.
  // BoughtSpin stays set, so the player can use the paid spin later without paying again.
  if (std::exchange(state.IsSpinning, false)) --state.SpinCount;
}

void RouletteFeature::EndSpin(const RouletteReward* prize) {
  // Leaves Unknown behind, so the next spin can't inherit this source.
  const RouletteRewardSource source = std::exchange(state.BoughtWith, {});
  state.BoughtSpin = state.IsSpinning = false;
  // From now on GetItem draws at random instead of giving the tutorial prize, even if this spin
  // had no prize.
  Adapter().SetShownTutorial();
  if (prize) Adapter().TakeReward(*prize, state.SpinCount, source);
}

// ---- Chests.

bool RouletteFeature::IsTakenChest(std::int32_t chestId) const {
  return std::ranges::count(state.TakenChests, chestId) > 0;
}

bool RouletteFeature::IsReadyChest(std::int32_t chestId) const {
  const auto* chest =
      FindFirstWith(parameters.ProgressChestConfigs, &ProgressChestElementConfig::Id, chestId);
  // Reaching the count is enough: a chest for 10 spins is ready at 10 and still at 14, until it is
  // taken. An unknown id is never ready.
  return chest && state.SpinCount >= chest->SpinCount && !IsTakenChest(chestId);
}

const std::vector<RoulettePrize>& RouletteFeature::ChestRewards(std::int32_t chestId) const {
  static const std::vector<RoulettePrize> none;
  const auto* season = CurrentElementConfig();
  const auto* chest =
      season ? FindFirstWith(season->ChestRewards, &RouletteChestRewardsConfig::Id, chestId) : nullptr;
  return chest ? chest->Rewards : none;
}

bool RouletteFeature::TakeChestsRewards(std::int32_t chestId, const std::vector<RouletteReward>& rewards) {
  if (!IsReadyChest(chestId)) return false;
  // Marked before the game is called, so a call back into this method during the payout finds the
  // chest taken and pays nothing more.
  state.TakenChests.push_back(chestId);
  for (const auto& reward : rewards) {
    Adapter().TakeReward(reward, state.SpinCount, RouletteRewardSource::Chest);
  }
  return true;
}

}  // namespace Quenvale::GameCore::Features::Roulette
