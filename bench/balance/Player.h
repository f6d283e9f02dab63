#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield {

// What one run, from a new tower to its prestige, has come to. Times are seconds of play.
struct RunRecord {
  double start = 0;
  double end = 0;
  std::int32_t stage = 1;
  double points = 0;                              // that its prestige paid
  std::map<std::int32_t, double> stages{{1, 0}};  // when each was reached, since the run's start
};

// Something that the player bought for the first time, in his first run.
struct First {
  double time;
  std::string what;
};

// Plays as a keen but ordinary player does, by the game's own rules: taps, buys what pays best and saves up
// for it, fires skills as they get ready, calls a boss back once he is strong enough, prestiges when the run
// has lost its pace. In the store he takes the gifts and the rolls of the wheel that cost nothing or an ad,
// and spends what he has earned on gold when a boss was too strong; he pays no money. The forge gets his
// tokens, the amulet his shards.
class Player {
 public:
  explicit Player(Model::IGameMediator& game, bool usesStore = true) : game(game), usesStore(usesStore) {}

  void Play(double seconds);
  void Leave(double seconds);  // the game is left for that long

  double Time() const { return time; }  // seconds that he has played
  double Strength() const;              // damage a second that he counts on
  std::int32_t Purchases() const { return purchases; }
  double LongestWait() const { return longestWait; }  // between two purchases in the first quarter of an hour
  const std::vector<First>& Firsts() const { return firsts; }
  const std::vector<RunRecord>& Runs() const { return runs; }  // the last one still goes on

 private:
  // Levels that could be bought, and what that would add to the strength.
  struct Offer {
    double price;
    double gain;
    std::int32_t slot;  // of the hero; the tap module below 0
    std::int32_t levels;
  };

  void PlayFrame();
  void Think();
  void WatchBoss();
  void CallBossBack();
  void TakeMilestones();
  void FireSkills();
  void EvolveHeroes();
  void VisitStore();
  void SpinWheel();
  void BuySkills();
  void BuyModules();
  void BuyRelics();
  void ForgeArtefacts();
  void ImproveArtefacts();
  void LightAmulet();
  void BuyLevels();
  bool BuyBestOffer();
  void Consider(std::vector<Offer>& offers, std::int32_t slot, std::int32_t level, std::int32_t levels) const;
  void Bought(std::string_view what, std::int32_t number, bool isNew);
  void Prestige();
  bool HasLostPace() const;

  double Gold() const;
  double Reach() const;  // the gold that he has or earns within a minute
  double PrestigePoints() const;
  double StrengthOfTaps(std::int32_t level) const;
  double StrengthOfHero(const Model::TowerUnitSaveData& hero, std::int32_t level) const;
  double PriceOf(std::int32_t slot, std::int32_t level, std::int32_t levels) const;

  Model::IGameMediator& game;
  const bool usesStore;
  std::vector<RunRecord> runs{1};
  std::vector<First> firsts;
  double time = 0;
  double nextTap = 0;
  double nextThought = 0;
  double bossTime = 0;        // that the present boss has stood
  double neededStrength = 0;  // to beat the boss who fled
  double nextCount = 0;
  double countedGold = 0;  // that was ever earned, at the last count
  double income = 0;       // in the minute before
  std::int32_t purchases = 0;
  double lastPurchase = 0;
  double longestWait = 0;
};

}  // namespace Quenvale::Emberfield
