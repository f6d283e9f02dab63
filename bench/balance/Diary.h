#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "data/Json.h"
#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield {

namespace ECS {
class SilentEnemy;
}

// One run of the game, from a new tower to the prestige that ends it. Times are seconds of play.
struct RunRecord {
  double start = 0;
  std::int32_t stage = 1;
  std::map<std::int32_t, double> stages{{1, 0}};  // when each was reached, since the run's start
};

// Notes how a game goes: what is new, what was bought, how far each run came, how much of the damage the taps
// did, what a night was worth.
class Diary {
 public:
  explicit Diary(Model::IGameMediator& game);

  void BeginDay(std::int32_t number);
  void EndDay(double strength);
  void Pass(double seconds);  // after each frame of play
  void Sleep(double seconds);
  void EndRun(double points);
  void Bought();
  // Call it when a hero can first be paid for. `share` is his part of all heroes' damage at level 1.
  void Meet(std::int32_t slot, double share) { shares[slot] = share; }
  bool HasMet(std::int32_t slot) const { return shares.contains(slot); }
  void CountHeroes(const std::vector<double>& strengths);  // each second, if there are several
  void See(const std::string& what);                       // notes only the first time
  bool HasSeen(const std::string& what) const { return seen.contains(what); }

  double Time() const { return time; }               // seconds that were played
  double Income() const { return minutes.front(); }  // gold of this run's last whole minute
  const RunRecord& Run() const { return run; }
  std::int32_t BestOfEarlierRuns() const { return bestOfEarlierRuns; }  // the highest stage
  Engine::Json Pages() const;

 private:
  struct Share {
    double ofTaps = 0;
    double all = 0;
  };

  double EarnedGold() const;
  double IncomeOfLast(std::size_t count) const;  // gold a minute
  void CountMinute();
  void CountNight();
  void CountDamage();
  void CountCrystals();
  void ReachStage(std::int32_t stage);

  Model::IGameMediator& game;
  double time = 0;
  std::int32_t day = 1;
  std::int32_t bestStage = 1;
  double firstBoss = 0;  // when the first boss was beaten

  RunRecord run;
  std::int32_t lastStage = 0;  // of the run before
  std::int32_t bestOfEarlierRuns;  // at first the stage at which the diary begins
  Engine::Json runs = Engine::Json::Array();
  Engine::Json days = Engine::Json::Array();

  std::set<std::string> seen;
  Engine::Json news = Engine::Json::Array();
  std::int32_t purchases = 0;
  double lastPurchase = 0;
  double longestWait = 0;  // before a purchase, in the first quarter of an hour

  std::deque<double> minutes{0};  // gold of each of the last minutes, the latest first
  double countedGold = 0;
  double nextMinute = 60;
  double incomeBefore = 0;  // gold a minute before the player left
  Engine::Json nights = Engine::Json::Array();
  double crystalsEarned = 0;  // today
  double crystalsSpent = 0;

  std::map<std::int32_t, double> shares;  // what Meet has noted, by the hero's slot
  std::int32_t secondsOfSeveral = 0;      // seconds with several heroes
  std::int32_t secondsOfOne = 0;          // of these, with one who does nearly all the damage

  ECS::SilentEnemy* enemy = nullptr;
  Share counted;  // damage until the last frame
  Share ofDay;
  std::map<std::int32_t, Share> damage;  // at each stage, while it was the best so far
};

}  // namespace Quenvale::Emberfield
