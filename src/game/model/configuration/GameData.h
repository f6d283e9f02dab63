#pragma once

#include <cstdint>

#include "game/model/configuration/AmuletConfig.h"
#include "game/model/configuration/EnemyProgressionConfig.h"
#include "game/model/configuration/TapConfig.h"

namespace Quenvale::Emberfield::Model {

// The single values of the main balance document. Times are seconds, chances are shares of 1.
struct GameData {
  std::int32_t DailyLoginRepeatId = 0;
  std::int64_t OfflineFarmMinTime = 0;  // the shortest absence that earns gold
  std::int64_t FlyingBonusCooldown = 0;
  std::int64_t FlyingBonusActiveTime = 0;
  std::int32_t MaxAmuletShardsPerDay = 0;
  std::int32_t UnitLvlCap = 0;

  Model::TapConfig TapConfig;
  float TapChargePercent = 0;     // what a tap adds to the charge; a charge of 1 makes a charged tap
  float TapChargeMultiplier = 0;  // multiplies the damage of a charged tap
  float BaseTapCritChance = 0;
  float TapCritBonus = 0;  // multiplies the damage of a critical hit

  Model::EnemyProgressionConfig EnemyProgressionConfig;

  std::int32_t ForgeArtefactCost = 0;      // in forge tokens
  std::int32_t ForgeArtefactHardCost = 0;  // in crystals
  std::int32_t ForgeFreeArtefactPeriod = 0;
  std::int32_t ForgeProArtefactPeriod = 0;
  float ForgeArtefactChance = 0;
  float ForgeArtefactHardChance = 0;
  float ForgeArtefactProChance = 0;
  float ForgeArtefactFreeChance = 0;
  double ForgeFailCompensation = 0;  // in rewards of the present stage's boss

  Model::AmuletConfig AmuletConfig;

  double DoublePrestigeHardPrice = 0;
  std::int32_t PrestigeResetMinLevel = 0;  // the stage from which the prestige is open
  std::int32_t MegaboostMultiplier = 0;
  std::int32_t MegaboostTime = 0;
  std::int64_t StoreItemCooldown = 0;  // between two free items of the store

  // Unused, and no longer in the document.
  std::int32_t StartTapUpgradeCost = 0;
  float TapUpgradeCostIncrease = 0;
  std::int32_t BaseArtefactUpgradeCost = 0;
  std::int32_t ArtefactUpgradeAdditionalCost = 0;
  std::int32_t BaseArtefactsToUpgrade = 0;
  float ArtefactsToUpgradeMultiplier = 0;
  std::int32_t BaseRelicCreatePrice = 0;
  float RelicCreateMultiplier = 0;
  std::int32_t BaseRelicUpgradePrice = 0;
  float RelicUpgradeMultiplier = 0;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
