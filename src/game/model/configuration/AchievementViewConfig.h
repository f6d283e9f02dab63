#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "game/model/configuration/BaseViewConfig.h"

namespace Quenvale::Emberfield::Model {

struct AchievementViewData {
  std::int32_t Id = 0;  // of the achievement
  SpriteReference Icon;
  std::string TitleKey;
  std::string DescKey;

  void Describe(Engine::Fields& field);
};

class AchievementViewConfig final : public BaseViewConfig {
 public:
  SpriteReference Star;  // for a level that was reached
  SpriteReference InactiveStar;
  std::vector<AchievementViewData> achievements;

  const AchievementViewData* Get(std::int32_t id) const;  // null for an unknown id

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
