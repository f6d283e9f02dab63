#include "navigation/fitting/scalers/ImageScaler.h"

#include "navigation/fitting/atlases/UICache.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Scaling {
namespace {

const Engine::ComponentType<ImageScaler> imageScalerType;

}  // namespace

void ImageScaler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, key, spriteName);
}

void ImageScaler::OnStart() {
  auto& image = Object().Get<Engine::Image>();
  if (image.GetSprite()) return Engine::Destroy(*this);
  // Not started with Run(), which would end the loading if the object were hidden.
  if (const auto atlas = UICache::TakeAtlas(key)) Engine::Detach(Fill(atlas, image));
}

Engine::Task<> ImageScaler::Fill(std::shared_ptr<Resolutor::Atlas> atlas, Engine::Ref<Engine::Image> image) {
  const Engine::SpriteHandle sprite = co_await atlas->Get(spriteName);
  if (IsDestroyed() || !image) co_return;
  image->SetSprite(sprite);
  Engine::Destroy(*this);
}

}  // namespace Quenvale::GameCore::Scaling
