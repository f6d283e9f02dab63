#pragma once

#include <cstdint>
#include <limits>
#include <string_view>
#include <vector>

#include "balance/Diary.h"
#include "game/model/IGameMediator.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/configuration/ModificatorType.h"
#include "game/model/configuration/UnitData.h"
#include "game/model/guidance/BossAdvice.h"
#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield {

// How somebody plays.
struct Temper {
  std::string_view name;
  double tapPeriod;              // seconds
  double tapsFor;                // the share of his time in which he taps at all
  double lookPeriod;             // seconds between two looks for something to buy
  bool buysBest;                 // what gains most for its price; otherwise all that he can pay for
  Model::ModificatorType likes;  // the preferred ability of an evolved hero
  std::int32_t visits;           // a day
  double visitLength;            // seconds
  // The most levels that he buys, or artefacts that he forges, in one look.
  std::int32_t presses = std::numeric_limits<std::int32_t>::max();
  bool isStubborn = false;  // fights a boss each minute, until the game advises a prestige
};

// Plays by the game's own rules: taps, buys, takes what flies by, fires skills as they get ready, calls a
// boss back when strong enough, prestiges when the run gets slow. In the store he takes gifts, and spins the
// wheel for free or for an ad; he pays no money. His crystals double a prestige's points and buy modules.
// They also buy gold if a boss was too strong, unless the player is stubborn.
class Player {
 public:
  Player(Model::IGameMediator& game, const Temper& temper) : game(game), temper(temper), diary(game) {}

  void Play(double seconds);
  void Leave(double seconds);  // the player is away for that time
  void BeginDay(std::int32_t number) { diary.BeginDay(number); }
  void EndDay() { diary.EndDay(Strength()); }

  const Diary& Notes() const { return diary; }

 private:
  // Levels that could be bought, and what that would add to the strength.
  struct Offer {
    double price;
    double gain;
    std::int32_t slot;  // of the hero; below 0 for the tap module
    std::int32_t levels;
  };

  void PlayFrame();
  void Tap();
  void Look();
  void WatchBoss();
  void WatchHeroes();
  double ShareOfFirstLevel(std::int32_t slot) const;
  void CallBossBack();
  bool IsReadyForBoss() const;
  void TakeMilestones();
  void TakeAchievements();
  void TakeChests();
  void FireSkills();
  void EvolveHeroes();
  void VisitStore();
  void SpinWheel();
  void BuySkills();
  void BuyModules();
  void BuyRelics();
  void ForgeArtefacts();
  void Forge(Model::Artefacts::ArtefactSource source);
  void ImproveArtefacts();
  void LightAmulet();
  void TakeTrifles();
  void BuyAllLevels();
  void BuyBestLevels();
  bool BuyBestOffer();
  void Consider(std::vector<Offer>& offers, std::int32_t slot, std::int32_t level, std::int32_t levels) const;
  bool CanGrow(std::int32_t slot) const;
  std::int32_t LevelOf(std::int32_t slot) const;
  bool Buy(const Offer& offer);
  const Model::UnitData& ChooseForm(const Model::UnitData& hero) const;
  void Bought(std::string_view what, std::int32_t number);
  void Prestige();
  bool FollowsTheHand() const;
  bool HasLostPace() const;
  bool ShallBeginAnew() const;

  double Gold() const;
  double Reach() const;  // the gold that he has or earns within a minute
  double PrestigePoints() const;
  double Strength() const;  // damage a second by taps, heroes and modules
  double StrengthOfTaps(std::int32_t level) const;
  double StrengthOfHero(const Model::TowerUnitSaveData& hero, std::int32_t level) const;
  double PriceOf(std::int32_t slot, std::int32_t level, std::int32_t levels) const;

  Model::IGameMediator& game;
  const Temper& temper;
  Diary diary;
  double nextTap = 0;
  double nextLook = 0;
  double nextCount = 0;       // when WatchHeroes looks again
  double bossTime = 0;        // seconds since the present boss came
  double neededStrength = 0;  // to beat the boss who fled
  double nextFight = 0;       // against a boss, if he is stubborn
  std::vector<Model::Told> told;   // the advice against bosses in this run
  bool isToldToBeginAnew = false;  // after the last fight
  bool isChestForAd = false;       // every second flying chest costs an ad
};

}  // namespace Quenvale::Emberfield
