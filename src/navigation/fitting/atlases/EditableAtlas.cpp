#include "navigation/fitting/atlases/EditableAtlas.h"

#include "libs/catalog/DirectReferenceSprite.h"
#include "pictures/Sprite.h"

namespace Quenvale::Resolutor {

Engine::SpriteHandle EditableAtlas::Find(const std::string& name) const {
  const auto found = sprites.find(name);
  return found == sprites.end() ? nullptr : found->second;
}

Engine::Task<Engine::SpriteHandle> EditableAtlas::Get(std::string name) {
  co_return Find(name);
}

std::shared_ptr<GameCore::CatalogSprite> EditableAtlas::GetCatalogSprite(const std::string& name) {
  return std::make_shared<GameCore::DirectReferenceSprite>(Find(name));
}

void EditableAtlas::AddSprite(Engine::SpriteHandle sprite) {
  if (sprite) sprites[sprite->name] = std::move(sprite);
}

void EditableAtlas::AddSprites(const std::vector<Engine::SpriteHandle>& added) {
  for (const auto& sprite : added) AddSprite(sprite);
}

void EditableAtlas::AddSprites(const std::vector<Bundler::BundleAsset>& assets) {
  for (const auto& asset : assets) AddSprite(Bundler::AssetAs<Engine::Sprite>(asset));
}

}  // namespace Quenvale::Resolutor
