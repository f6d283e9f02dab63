#pragma once

#include <memory>
#include <string>

#include "frame/Task.h"
#include "libs/catalog/CatalogSprite.h"

namespace Quenvale::Resolutor {

// Gives the interface its pictures by name, wherever they come from.
class Atlas {
 public:
  virtual ~Atlas() = default;
  // Null if there is no such picture.
  virtual Engine::Task<Engine::SpriteHandle> Get(std::string name) = 0;
  // A reference that the caller loads and disposes of.
  virtual std::shared_ptr<GameCore::CatalogSprite> GetCatalogSprite(const std::string& name) = 0;
};

}  // namespace Quenvale::Resolutor
