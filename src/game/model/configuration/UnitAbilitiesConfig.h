#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "game/model/configuration/AbilityData.h"
#include "game/model/configuration/SkillType.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

// An ability that is one of the player's skills.
struct AbilitySkillData {
  std::int32_t Id = 0;
  Model::SkillType SkillType{};

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, Id, SkillType); }
};

// The abilities that heroes can learn when they evolve.
class UnitAbilitiesConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<AbilityData> abilities;
  std::vector<AbilitySkillData> skillAbilities;

  // Each ability is in one list only, so at least one pointer is null.
  std::pair<const AbilityData*, const AbilitySkillData*> Get(std::int32_t id) const;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
