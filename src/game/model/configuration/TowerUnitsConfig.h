#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AbilityData.h"
#include "game/model/configuration/UnitData.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

struct UnitEvolutionData {
  std::string title;
  std::string nameKey;
  std::string descKey;
  std::int32_t evolveLevel = 0;
  std::vector<std::int32_t> evolutions;
  SkeletonReference skeletonDataAsset;
  std::vector<UnitEvolutionStageData> stages;
  MissileViewData missile;
  ModificatorType modificatorType{};

  const std::string& GetSkin(std::int32_t level) const;  // throws if the level has no skin

  void Describe(Engine::Fields& field);
};

struct TowerUnitData {
  std::string title;
  std::int32_t id = 0;
  std::int32_t basePrice = 0;
  double baseAttack = 0;
  float attackCooldown = 0;
  std::vector<UpgradePriceData> upgradePriceData;
  std::vector<PowerUpData> powerUpData;
  std::vector<UnitEvolutionData> evolutionsData;
  std::vector<AbilityData> abilityData;

  double GetUnitAttack(std::int32_t level) const { return CalculateAttack(baseAttack, powerUpData, level); }

  void Describe(Engine::Fields& field);
};

// The format of older settings, which have all forms of a hero in one record. The game reads UnitsConfig.
class TowerUnitsConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<TowerUnitData> units;

  const TowerUnitData& Get(std::int32_t id) const;  // throws for an unknown id

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
