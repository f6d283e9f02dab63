#include "core/resources/QVImage.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore {
namespace {

const Engine::ComponentType<QVImage> qvImageType;

}  // namespace

Engine::Image& QVImage::Image() {
  if (!image) image = Object().Get<Engine::Image>();
  return *image;
}

void QVImage::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, folderName, spriteName, sprite);
}

}  // namespace Quenvale::GameCore
