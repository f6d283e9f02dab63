#pragma once

#include <optional>

#include "libs/catalog/BaseCatalogAsset.h"
#include "scene/SceneObject.h"
#include "scene/Template.h"

namespace Quenvale::GameCore {

// A template. Loading it creates an object, which is destroyed by releasing it.
class CatalogObjectAsset final
    : public BaseCatalogAsset<Engine::Ref<Engine::SceneObject>, &Engine::Destroy<Engine::SceneObject>> {
 public:
  CatalogObjectAsset() = default;
  CatalogObjectAsset(const Engine::Template& reference) : BaseCatalogAsset(reference.Name()) {}

  // Where the next object is created: without a parent, at the top of the active scene.
  void SetParent(Engine::Ref<Engine::SceneObject> newParent);
  // Also sets the object's place in the world. `rotation` is in degrees about the view axis.
  void SetParent(Engine::Vector3 position, float rotation, Engine::Ref<Engine::SceneObject> newParent);

  friend void DescribeValue(Engine::Field& field, CatalogObjectAsset& value);

 protected:
  Engine::Task<Engine::Ref<Engine::SceneObject>> CreateOperationHandle() override;

 private:
  struct Place {
    Engine::Vector3 position;
    float rotation = 0;
  };

  Engine::Ref<Engine::SceneObject> parent;
  std::optional<Place> place;
};

}  // namespace Quenvale::GameCore
