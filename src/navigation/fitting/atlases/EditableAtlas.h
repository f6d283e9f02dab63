#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "navigation/bundles/BundleAsset.h"
#include "navigation/fitting/atlases/Atlas.h"

namespace Quenvale::Resolutor {

// Holds pictures that code has added. A new one replaces an older one with the same name.
class EditableAtlas final : public Atlas {
 public:
  Engine::Task<Engine::SpriteHandle> Get(std::string name) override;
  std::shared_ptr<GameCore::CatalogSprite> GetCatalogSprite(const std::string& name) override;

  void AddSprite(Engine::SpriteHandle sprite);
  void AddSprites(const std::vector<Engine::SpriteHandle>& added);
  void AddSprites(const std::vector<Bundler::BundleAsset>& assets);  // ignores other assets than sprites

 private:
  Engine::SpriteHandle Find(const std::string& name) const;

  std::unordered_map<std::string, Engine::SpriteHandle> sprites;
};

}  // namespace Quenvale::Resolutor
