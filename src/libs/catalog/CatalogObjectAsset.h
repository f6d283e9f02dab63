#pragma once

#include <optional>

#include "libs/catalog/BaseCatalogAsset.h"
#include "scene/SceneObject.h"
#include "scene/Template.h"

namespace Quenvale::GameCore {

// A template. Loading it makes an object, releasing it destroys that.
class CatalogObjectAsset final
    : public BaseCatalogAsset<Engine::Ref<Engine::SceneObject>, &Engine::Destroy<Engine::SceneObject>> {
 public:
  CatalogObjectAsset() = default;
  CatalogObjectAsset(const Engine::Template& reference) : BaseCatalogAsset(reference.Name()) {}

  // Below what the next object is made; without a parent, at the top of the active scene.
  void SetParent(Engine::Ref<Engine::SceneObject> newParent);
  // Also where it stands in the world. Turns are degrees about the view axis.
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
