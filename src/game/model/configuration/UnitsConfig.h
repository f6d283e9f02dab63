#pragma once

#include <cstdint>
#include <vector>

#include "game/model/configuration/UnitData.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

// Each form that a hero can take is a record of its own.
class UnitsConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<UnitData> units;

  const UnitData& Get(std::int32_t id) const;  // throws for an unknown id

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
