#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "application/Application.h"
#include "libs/catalog/LoadedComponent.h"
#include "scene/Scenes.h"

namespace Quenvale::GameCore {

// A template with a TComponent. InstantiateAsync creates an object and returns this component. If there is
// none, it destroys the object and throws.
template <class TComponent>
class ComponentCatalogReference {
 public:
  ComponentCatalogReference() = default;
  explicit ComponentCatalogReference(std::string address) : address(std::move(address)) {}

  const std::string& AssetGUID() const { return address; }

  // With `instantiateInWorldSpace`, the object keeps the template's position in the world.
  Engine::Task<Engine::Ref<TComponent>> InstantiateAsync(Engine::Ref<Engine::SceneObject> parent = {},
                                                         bool instantiateInWorldSpace = false) const {
    CatalogObjectAsset asset = Engine::Template(address);
    if (!instantiateInWorldSpace) asset.SetParent(parent);
    co_await asset.LoadAsync();
    const auto component = LoadedComponent<TComponent>(asset);
    if (instantiateInWorldSpace && parent) component->Object().SetParent(parent.Find());
    co_return component;
  }
  Engine::Task<Engine::Ref<TComponent>> InstantiateAsync(Engine::Vector3 position, float rotation,
                                                         Engine::Ref<Engine::SceneObject> parent = {}) const {
    CatalogObjectAsset asset = Engine::Template(address);
    asset.SetParent(position, rotation, parent);
    co_await asset.LoadAsync();
    co_return LoadedComponent<TComponent>(asset);
  }

  // Creates an inactive object, to look up how the template is set up. ReleaseInstance destroys it.
  Engine::Task<Engine::Ref<TComponent>> LoadAssetAsync() const {
    Engine::SceneObject& shelf = Engine::The<Engine::Scenes>().Surviving().Root();
    Engine::SceneObject& sample = Engine::Template(address).CreateInactive(shelf);
    if (!ValidateAsset(sample)) Engine::Destroy(sample);
    co_return sample.Get<TComponent>();
  }

  static bool ValidateAsset(const Engine::SceneObject& object) { return bool(object.Find<TComponent>()); }
  static bool ValidateAsset(std::string_view) { return false; }  // a path says nothing about components
  static void ReleaseInstance(const Engine::Ref<TComponent>& instance) {
    if (instance) Engine::Destroy(instance->Object());
  }

  friend void DescribeValue(Engine::Field& field, ComponentCatalogReference& value) {
    Engine::Template reference(value.address);
    DescribeValue(field, reference);
    value.address = reference.Name();
  }

 private:
  std::string address;
};

}  // namespace Quenvale::GameCore
