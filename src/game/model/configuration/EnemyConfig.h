#pragma once

#include <cstdint>
#include <vector>

#include "game/model/configuration/BaseViewData.h"
#include "libs/model/BaseConfig.h"
#include "scene/Geometry.h"

namespace Quenvale::Emberfield::Model {

enum class EnemyGroupType : std::int32_t { Single = 1, Trio = 2 };  // how many figures one enemy has
ENGINE_NAMES(EnemyGroupType, Single, Trio)

struct EnemyViewData : BaseViewData {
  EnemyGroupType groupType{};
  Engine::Vector3 targetOffset;  // where missiles aim, relative to the enemy

  void Describe(Engine::Fields& field);
};

struct EnemyData {
  std::int32_t id = 0;
  EnemyViewData viewData;

  void Describe(Engine::Fields& field);
};

// The enemies' ids run from 1 to Count.
class EnemyConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<EnemyData> enemies;

  std::int32_t Count() const { return static_cast<std::int32_t>(enemies.size()); }
  const EnemyData& Get(std::int32_t id) const;  // throws for an unknown id

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
