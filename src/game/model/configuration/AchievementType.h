/*
 * Numbers the achievement counters from 1 to 23 and gives the enumerators' names to the engine's
 * name macro. No enumerator is 0, so a value-initialised AchievementType{} matches none of them.
 */
#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::Emberfield::Model {

// What the game counts over all runs. Each count has an achievement.
enum class AchievementType : std::int32_t {
  EnemyKilled = 1,
  GoldTaken = 2,
  HeroesOpened = 3,
  AllHeroesDamage = 4,
  BossKilled = 5,
  TapsCount = 6,
  AllHeroesLevel = 7,
  FlyingBonusesCleared = 8,
  SuperStrikeCount = 9,
  LevelAchieved = 10,
  ModulesOpened = 11,
  AllModulesLevel = 12,
  ArtifactsCreated = 13,
  AllArtifactsLevel = 14,
  PrestigeCleared = 15,
  RelicsCreated = 16,
  AdsWatched = 17,
  AmuletActivated = 18,
  BoostersActivated = 19,
  HeroesEvolved = 20,
  RouletteSpin = 21,
  FreeStoreItemTaken = 22,
  ForgeAttempts = 23,
};
// The macro sees only the names listed here, so a new enumerator has to be added both above and in
// this list.
ENGINE_NAMES(AchievementType, EnemyKilled, GoldTaken, HeroesOpened, AllHeroesDamage, BossKilled, TapsCount,
             AllHeroesLevel, FlyingBonusesCleared, SuperStrikeCount, LevelAchieved, ModulesOpened,
             AllModulesLevel, ArtifactsCreated, AllArtifactsLevel, PrestigeCleared, RelicsCreated, AdsWatched,
             AmuletActivated, BoostersActivated, HeroesEvolved, RouletteSpin, FreeStoreItemTaken,
             ForgeAttempts)

}  // namespace Quenvale::Emberfield::Model
