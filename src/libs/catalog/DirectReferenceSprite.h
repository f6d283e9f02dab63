#pragma once

#include "libs/catalog/CatalogSprite.h"

namespace Quenvale::GameCore {

// A picture that is already loaded. Create it with std::make_shared, since TransientInstance() returns the
// same object.
class DirectReferenceSprite final : public CatalogSprite,
                                    public std::enable_shared_from_this<DirectReferenceSprite> {
 public:
  explicit DirectReferenceSprite(Engine::SpriteHandle sprite) : sprite(std::move(sprite)) {}

  Engine::Task<bool> Exists() const override { co_return sprite != nullptr; }
  std::shared_ptr<CatalogSprite> TransientInstance() override { return shared_from_this(); }

 protected:
  Engine::Task<Engine::SpriteHandle> DoLoad() override { co_return sprite; }
  void DoRelease() override {}

 private:
  Engine::SpriteHandle sprite;
};

}  // namespace Quenvale::GameCore
