#pragma once

#include "libs/catalog/CatalogNamedSprite.h"

namespace Quenvale::GameCore {

// A picture that is picked by its name out of an atlas. It is known to exist as soon as its atlas does.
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
