#include "navigation/fitting/atlases/CatalogAtlas.h"

#include "application/Application.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "libs/catalog/CatalogUtils.h"
#include "pictures/Sprite.h"
#include "text/Format.h"

namespace Quenvale::Resolutor {

Engine::Task<Engine::SpriteHandle> CatalogAtlas::Get(std::string name) {
  return Load(sprites, name, Engine::Format(pathFormat, name));
}

Engine::Task<Engine::SpriteHandle> CatalogAtlas::Load(std::shared_ptr<Sprites> sprites, std::string name,
                                                      std::string address) {
  if (const auto known = sprites->find(name); known != sprites->end()) co_return known->second;
  Engine::SpriteHandle sprite;
  if (co_await GameCore::CatalogUtils::AssetExists(address)) {
    sprite = co_await Engine::The<Engine::Pictures>().Load(address);
  }
  (*sprites)[name] = sprite;
  co_return sprite;
}

std::shared_ptr<GameCore::CatalogSprite> CatalogAtlas::GetCatalogSprite(const std::string& name) {
  return std::make_shared<GameCore::CatalogNamedSprite>(Engine::Format(pathFormat, name));
}

}  // namespace Quenvale::Resolutor
