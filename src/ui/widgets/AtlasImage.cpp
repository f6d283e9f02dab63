#include "ui/widgets/AtlasImage.h"

#include "navigation/fitting/atlases/CatalogAtlasCache.h"
#include "navigation/fitting/atlases/UICache.h"

namespace Quenvale::GameCore::Views {

AtlasImage::AtlasImage(Engine::Ref<Engine::Image> shown)
    : image(std::move(shown)),
      own(image ? image->GetSprite() : nullptr),
      atlas(Scaling::UICache::TakeAtlas(std::string(Scaling::CoreCache::CacheKey))) {}

Engine::Task<> AtlasImage::Show(std::string name) {
  latest = std::make_shared<Wish>();
  return ShowOn(image, name.empty() ? own : nullptr, atlas, std::move(name), latest);
}

Engine::Task<> AtlasImage::ShowOn(Engine::Ref<Engine::Image> image, Engine::SpriteHandle sprite,
                                  std::shared_ptr<Resolutor::Atlas> atlas, std::string name,
                                  std::weak_ptr<Wish> wish) {
  if (!name.empty()) {
    if (!atlas) co_return;
    sprite = co_await atlas->Get(std::move(name));
  }
  if (!wish.expired() && image) image->SetSprite(std::move(sprite));
}

}  // namespace Quenvale::GameCore::Views
