#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "navigation/fitting/atlases/Atlas.h"

namespace Quenvale::Resolutor {

// Loads each picture when it is first asked for, and keeps it.
class CatalogAtlas final : public Atlas {
 public:
  // "{0}" in the format stands for the picture's name.
  explicit CatalogAtlas(std::string pathFormat) : pathFormat(std::move(pathFormat)) {}

  Engine::Task<Engine::SpriteHandle> Get(std::string name) override;
  std::shared_ptr<GameCore::CatalogSprite> GetCatalogSprite(const std::string& name) override;
  void Dispose() { sprites->clear(); }

 private:
  using Sprites = std::unordered_map<std::string, Engine::SpriteHandle>;

  static Engine::Task<Engine::SpriteHandle> Load(std::shared_ptr<Sprites> sprites, std::string name,
                                                 std::string address);

  std::string pathFormat;
  // Missing pictures are null. Loads under way share this table.
  std::shared_ptr<Sprites> sprites = std::make_shared<Sprites>();
};

}  // namespace Quenvale::Resolutor
