#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "game/model/configuration/ByLevel.h"
#include "game/model/configuration/MissileViewData.h"
#include "game/model/configuration/UpgradePriceData.h"

namespace Quenvale::Emberfield::Model {

struct PowerUpData {
  std::int32_t level = 0;  // the level from which `multiplier` counts
  float multiplier = 0;    // multiplies the attack

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, level, multiplier); }
};

struct UnitEvolutionStageData {
  std::int32_t level = 0;  // the level from which the hero wears the skin
  std::string skin;        // its number in the skeleton, such as "2"

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, level, skin); }
};

struct UnitViewData {
  std::string nameKey;
  std::string descKey;
  std::vector<SpriteReference> icons;  // of skin 1, skin 2, ...
  SkeletonReference skeletonDataAsset;
  std::vector<UnitEvolutionStageData> stages;
  MissileViewData missile;

  // These throw if the settings have nothing for the level.
  const std::string& GetSkin(std::int32_t level) const;
  const SpriteReference& GetIcon(std::int32_t level) const;

  void Describe(Engine::Fields& field);
};

// One form of a hero.
struct UnitData {
  std::string title;  // for designers
  std::int32_t id = 0;
  double basePrice = 0;
  double baseAttack = 0;
  float attackCooldown = 0;              // seconds between two attacks
  std::int32_t evolutionLevel = 0;       // at which the hero evolves
  std::vector<std::int32_t> evolutions;  // the forms that he can choose
  ByLevel<UpgradePriceData> upgradePriceData;
  ByLevel<PowerUpData> powerUpData;
  std::int32_t abilityId = 0;
  UnitViewData viewData;

  bool EvolvesAt(std::int32_t level) const { return !evolutions.empty() && level >= evolutionLevel; }
  double GetUnitAttack(std::int32_t level) const;
  std::int32_t GetNextPowerUpLevel(std::int32_t level) const;  // evolutionLevel after the last power-up
  std::int32_t GetPreviousPowerUpLevel(std::int32_t level) const;
  float GetNextPowerUpBonus(std::int32_t level) const;  // -1 after the last power-up

  void Describe(Engine::Fields& field);
};

// A hero's attack; `baseAttack` if `level` is negative.
double CalculateAttack(double baseAttack, const std::vector<PowerUpData>& powerUps, std::int32_t level);

}  // namespace Quenvale::Emberfield::Model
