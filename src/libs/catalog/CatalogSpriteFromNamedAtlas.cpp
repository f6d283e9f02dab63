#include "libs/catalog/CatalogSpriteFromNamedAtlas.h"

#include "application/Application.h"
#include "pictures/Atlas.h"
#include "pictures/Sprite.h"

namespace Quenvale::GameCore {

CatalogSpriteFromNamedAtlas::CatalogSpriteFromNamedAtlas(std::string atlasAddress, std::string spriteName)
    : CatalogNamedSprite(atlasAddress + "/" + spriteName),
      atlasAddress(std::move(atlasAddress)),
      spriteName(std::move(spriteName)) {}

Engine::Task<bool> CatalogSpriteFromNamedAtlas::Exists() const {
  if (atlasAddress.empty() || spriteName.empty()) co_return false;
  co_return Engine::Atlas::Read(atlasAddress, Engine::The<Engine::Pictures>().Scale()) != nullptr;
}

std::shared_ptr<CatalogSprite> CatalogSpriteFromNamedAtlas::TransientInstance() {
  return std::make_shared<CatalogSpriteFromNamedAtlas>(atlasAddress, spriteName);
}

}  // namespace Quenvale::GameCore
