#include "libs/catalog/CatalogNamedSprite.h"

#include "application/Application.h"
#include "pictures/Sprite.h"

namespace Quenvale::GameCore {
namespace {

// `sprite` is shared, since its owner may be destroyed during the load.
Engine::Task<Engine::SpriteHandle> LoadInto(std::shared_ptr<Engine::SpriteHandle> sprite,
                                            std::string address) {
  *sprite = co_await Engine::The<Engine::Pictures>().Load(std::move(address));
  co_return *sprite;
}

}  // namespace

Engine::Task<bool> CatalogNamedSprite::Exists() const {
  co_return !address.empty() && Engine::The<Engine::Pictures>().Exists(address);
}

std::shared_ptr<CatalogSprite> CatalogNamedSprite::TransientInstance() {
  return std::make_shared<CatalogNamedSprite>(address);
}

Engine::Task<Engine::SpriteHandle> CatalogNamedSprite::DoLoad() {
  sprite = std::make_shared<Engine::SpriteHandle>();
  return LoadInto(sprite, address);
}

void DescribeValue(Engine::Field& field, CatalogNamedSprite& value) {
  DescribeValue(field, value.address);
  if (!field.IsReading() || !field.Context().IsStrict() || value.address.empty()) return;
  if (!Engine::The<Engine::Pictures>().Exists(value.address)) {
    field.AddProblem("there is no picture \"" + value.address + "\"");
  }
}

}  // namespace Quenvale::GameCore
