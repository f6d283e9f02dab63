#pragma once

#include "application/Application.h"
#include "libs/catalog/BaseCatalogAsset.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "pictures/Sprite.h"

namespace Quenvale::GameCore {

// Like CatalogNamedSprite, but for code that handles assets of any kind (ICatalogAsset).
class CatalogSpriteAsset final : public BaseCatalogAsset<Engine::SpriteHandle> {
 public:
  using BaseCatalogAsset::BaseCatalogAsset;

  friend void DescribeValue(Engine::Field& field, CatalogSpriteAsset& value) {
    CatalogNamedSprite reference(value.AssetGUID());
    DescribeValue(field, reference);
    value.SetAddress(reference.Address());
  }

 protected:
  Engine::Task<Engine::SpriteHandle> CreateOperationHandle() override {
    return Engine::The<Engine::Pictures>().Load(AssetGUID());
  }
};

}  // namespace Quenvale::GameCore
