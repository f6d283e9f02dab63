#pragma once

#include "libs/catalog/CatalogNamedSprite.h"

namespace Quenvale::GameCore {

// A picture in an atlas, found by its name. Exists() only checks whether the atlas exists.
class CatalogSpriteFromNamedAtlas final : public CatalogNamedSprite {
 public:
  CatalogSpriteFromNamedAtlas(std::string atlasAddress, std::string spriteName);

  Engine::Task<bool> Exists() const override;
  std::shared_ptr<CatalogSprite> TransientInstance() override;

 private:
  std::string atlasAddress;
  std::string spriteName;
};

}  // namespace Quenvale::GameCore
