#include "balance/Diary.h"

#include <algorithm>
#include <numeric>

#include "frame/FrameLoop.h"
#include "game/SilentViews.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/BackgroundViewConfig.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/screens/shell/BackgroundController.h"

namespace Quenvale::Emberfield {
namespace {

using Engine::Json;
using Model::CurrencyType;

constexpr double kFirstQuarter = 15 * 60;
constexpr std::size_t kRecentMinutes = 10;
constexpr double kNearlyAll = 0.75;

}  // namespace

Diary::Diary(Model::IGameMediator& game)
    : game(game), bestOfEarlierRuns(game.BattleManager().StageNumber()) {
  enemy = Engine::The<Engine::Scenes>().FindFirst<ECS::SilentEnemy>().Find();
  game.CurrencyManager().CurrencyAmountChanged.Add(enemy->Object(), [this](CurrencyType type) {
    if (type == CurrencyType::Crystals) CountCrystals();
  });
  game.OfflineFarmManager().OfflineTicked.Add(enemy->Object(), [this] { CountNight(); });
}

void Diary::BeginDay(std::int32_t number) {
  day = number;
  crystalsEarned = crystalsSpent = 0;
  ofDay = {};
}

void Diary::EndDay(double strength) {
  std::string levels = std::to_string(game.TowerManager().GetTapModule().Level) + " |";
  for (const Model::TowerUnitSaveData& hero : game.TowerManager().Units()) {
    if (hero.Level == 0) continue;
    levels += " " + std::to_string(hero.Level) + std::string(hero.Abilities.size(), '*');
  }
  std::int32_t relics = 0;
  for (const Model::RelicSaveData& relic : game.RelicsManager().Relics()) relics += relic.Level;
  days.Add(Json::Object({{"day", day},
                         {"played", time},
                         {"stage", game.BattleManager().StageNumber()},
                         {"best", bestStage},
                         {"gold", double{game.CurrencyManager().GetCurrencyAmount(CurrencyType::Gold)}},
                         {"strength", strength},
                         {"purchases", purchases},
                         {"relics", relics},
                         {"runs", static_cast<std::int32_t>(runs.Count())},
                         {"taps", ofDay.all > 0 ? ofDay.ofTaps / ofDay.all : 0},
                         {"crystals earned", crystalsEarned},
                         {"crystals spent", crystalsSpent},
                         {"levels", levels}}));
}

void Diary::Pass(double seconds) {
  time += seconds;
  CountDamage();
  if (time >= nextMinute) CountMinute();
  const std::int32_t stage = game.BattleManager().StageNumber();
  if (stage > run.stage) ReachStage(stage);
}

void Diary::ReachStage(std::int32_t stage) {
  run.stage = stage;
  run.stages[stage] = time - run.start;
  if (bestStage == 1) firstBoss = time;
  bestStage = std::max(bestStage, stage);
  const auto& valleys = *game.Configuration().GetViewConfig<Model::BackgroundViewConfig>();
  See("valley " + std::to_string(UI::BackgroundController::IndexOf(stage, valleys) + 1));
}

// Counts the damage since the last frame. What goes beyond an enemy's health doesn't count.
void Diary::CountDamage() {
  const Share now{enemy->takenFromTaps, enemy->taken};
  const Share dealt{now.ofTaps - counted.ofTaps, now.all - counted.all};
  counted = now;
  const auto add = [&](Share& share) {
    share.ofTaps += dealt.ofTaps;
    share.all += dealt.all;
  };
  add(ofDay);
  if (run.stage == bestStage) add(damage[run.stage]);
}

void Diary::CountCrystals() {
  const double now = game.CurrencyManager().GetCurrencyAmount(CurrencyType::Crystals);
  const double change = now - game.CurrencyManager().GetPreviousCurrencyAmount(CurrencyType::Crystals);
  (change > 0 ? crystalsEarned : crystalsSpent) += std::abs(change);
}

double Diary::EarnedGold() const {
  return game.StatisticManager().GetAhievementData(Model::AchievementType::GoldTaken);
}

void Diary::CountMinute() {
  const double earned = EarnedGold();
  minutes.push_front(earned - countedGold);
  if (minutes.size() > kRecentMinutes) minutes.pop_back();
  countedGold = earned;
  nextMinute += 60;
}

double Diary::IncomeOfLast(std::size_t count) const {
  const auto end = minutes.begin() + static_cast<std::ptrdiff_t>(std::min(count, minutes.size()));
  return std::accumulate(minutes.begin(), end, 0.0) / std::max<double>(end - minutes.begin(), 1);
}

void Diary::Sleep(double seconds) {
  const double runMinutes = (time - run.start) / 60;
  incomeBefore = IncomeOfLast(std::min(kRecentMinutes, static_cast<std::size_t>(runMinutes)));
  Engine::The<Engine::FrameLoop>().PauseFor(seconds);
}

// Notes how many minutes of play the gold of an absence is worth, by the income before it.
void Diary::CountNight() {
  const double farmed = game.OfflineFarmManager().FarmedGold();
  countedGold += farmed;
  if (incomeBefore == 0) return;
  nights.Add(Json::Object({{"day", day}, {"stage", run.stage}, {"minutes", farmed / incomeBefore}}));
}

void Diary::EndRun(double points) {
  const auto reached = [&](std::int32_t stage) {
    const auto found = run.stages.find(stage);
    return found == run.stages.end() ? Json() : Json(found->second);
  };
  Json arrivals = Json::Array();
  for (const auto& [stage, when] : run.stages) arrivals.Add(when);
  runs.Add(Json::Object({{"day", day},
                         {"arrivals", arrivals},
                         {"start", run.start},
                         {"took", time - run.start},
                         {"stage", run.stage},
                         {"points", points},
                         {"arrived", run.stages.at(run.stage)},
                         {"to the last one's", reached(lastStage)}}));
  lastStage = run.stage;
  bestOfEarlierRuns = bestStage;
  run = {.start = time};
  minutes.assign(1, 0);
}

void Diary::Bought() {
  ++purchases;
  if (time <= kFirstQuarter) longestWait = std::max(longestWait, time - lastPurchase);
  lastPurchase = time;
}

void Diary::CountHeroes(const std::vector<double>& strengths) {
  const double all = std::accumulate(strengths.begin(), strengths.end(), 0.0);
  ++secondsOfSeveral;
  if (*std::ranges::max_element(strengths) > kNearlyAll * all) ++secondsOfOne;
}

void Diary::See(const std::string& what) {
  if (seen.insert(what).second) news.Add(Json::Object({{"day", day}, {"time", time}, {"what", what}}));
}

Json Diary::Pages() const {
  Json ofStages = Json::Array();
  for (const auto& [stage, share] : damage) {
    ofStages.Add(Json::Object({{"stage", stage}, {"taps", share.ofTaps}, {"all", share.all}}));
  }
  Json ofHeroes = Json::Array();
  for (const auto& [slot, share] : shares) {
    ofHeroes.Add(Json::Object({{"hero", slot + 1}, {"share", share}}));
  }
  return Json::Object(
      {{"days", days},
       {"runs", runs},
       {"news", news},
       {"nights", nights},
       {"damage", ofStages},
       {"heroes", ofHeroes},
       {"led by one", secondsOfSeveral > 0 ? Json(1.0 * secondsOfOne / secondsOfSeveral) : Json()},
       {"first boss", firstBoss},
       {"longest wait", longestWait}});
}

}  // namespace Quenvale::Emberfield
