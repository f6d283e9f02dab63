#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "game/model/configuration/ByLevel.h"
#include "game/model/configuration/ModificatorType.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

// In each list, entry i belongs to level i + 1. Beyond the end of a list of values, its last value counts.
struct RelicData {
  std::int32_t id = 0;
  ByLevel<float> totalDamageModificatorValues;  // as many as there are levels
  ModificatorType specialType{};
  ByLevel<float> specialModificatorValues;
  ByLevel<double> upgradePrices;  // from each level to the next
  SpriteReference icon;
  std::string titleKey;

  // 0 for a relic that is not created yet.
  float GetTotalModificatorValue(std::int32_t level) const;
  float GetSpecialModificatorValue(std::int32_t level) const;
  std::int32_t LastLevel() const { return static_cast<std::int32_t>(totalDamageModificatorValues.size()); }
  bool IsMaxed(std::int32_t level) const { return level >= LastLevel(); }

  void Describe(Engine::Fields& field);
};

// The relics, which prestige points buy permanently.
class RelicsConfig final : public CustomEditor::Models::BaseConfig {
 public:
  double baseRelicPrice = 0;
  double relicPriceMultiplier = 0;  // later relics cost baseRelicPrice * this * relics owned
  std::vector<RelicData> relics;

  std::int32_t TotalCount() const { return static_cast<std::int32_t>(relics.size()); }
  const RelicData& Get(std::int32_t id) const;  // throws for an unknown id

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
