#include "libs/catalog/CatalogObjectAsset.h"

#include "application/Application.h"
#include "scene/Scenes.h"

namespace Quenvale::GameCore {

void CatalogObjectAsset::SetParent(Engine::Ref<Engine::SceneObject> newParent) {
  parent = std::move(newParent);
  place.reset();
}

void CatalogObjectAsset::SetParent(Engine::Vector3 position, float rotation,
                                   Engine::Ref<Engine::SceneObject> newParent) {
  parent = std::move(newParent);
  place = Place{position, rotation};
}

Engine::Task<Engine::Ref<Engine::SceneObject>> CatalogObjectAsset::CreateOperationHandle() {
  Engine::SceneObject& under = parent ? *parent : Engine::The<Engine::Scenes>().Active().Root();
  Engine::SceneObject& instance = Engine::Template(AssetGUID()).Create(under);
  if (place) {
    instance.GetTransform().SetPosition(place->position);
    instance.GetTransform().SetRotation(place->rotation);
  }
  co_return instance;
}

void DescribeValue(Engine::Field& field, CatalogObjectAsset& value) {
  Engine::Template reference(value.AssetGUID());
  DescribeValue(field, reference);
  value.SetAddress(reference.Name());
}

}  // namespace Quenvale::GameCore
