#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "game/model/configuration/BaseViewConfig.h"

namespace Quenvale::Emberfield::Model {

struct StoreItemViewData {
  std::int32_t id = 0;  // of the store item
  SpriteReference icon;
  SkeletonReference skeletonDataAsset;  // of an animated item
  std::string titleKey;

  void Describe(Engine::Fields& field);
};

class StoreItemViewConfig final : public BaseViewConfig {
 public:
  std::vector<StoreItemViewData> storeItems;

  const StoreItemViewData& Get(std::int32_t id) const;  // throws for an unknown id

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
