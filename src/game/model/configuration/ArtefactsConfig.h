#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

struct ArtefactData {
  std::int32_t unitId = 0;  // the hero's slot, from 0
  std::int32_t slotId = 0;  // the artefact's place with the hero, from 0
  float baseMultiplier = 0;
  float additionalMultiplier = 0;
  SpriteReference icon;
  std::string titleKey;

  std::int32_t UnitSlotId() const { return unitId; }

  void Describe(Engine::Fields& field);
};

// The artefacts of the forge. Each gives one hero a lasting bonus.
class ArtefactsConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<std::int32_t> upgradePrices;  // entry i: copies needed at level i + 1
  std::vector<ArtefactData> artefacts;

  const ArtefactData& Get(std::int32_t unitId, std::int32_t slotId) const;  // throws for an unknown artefact
  double GetUpgradePrice(float level) const;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
