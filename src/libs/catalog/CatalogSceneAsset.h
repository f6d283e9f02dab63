#pragma once

#include "data/Fields.h"
#include "libs/catalog/BaseCatalogAsset.h"
#include "scene/Scenes.h"

namespace Quenvale::GameCore {

// A loaded scene, identified by its root, since scene names can repeat.
struct SceneInstance {
  Engine::Ref<Engine::SceneObject> root;

  // Null once the scene is unloaded.
  Engine::Scene* Find() const { return root ? &root->Scene() : nullptr; }
  bool operator==(const SceneInstance&) const = default;
};

void UnloadScene(const SceneInstance& instance);

// A scene to be loaded in place of the others or beside them.
class CatalogSceneAsset final : public BaseCatalogAsset<SceneInstance, &UnloadScene> {
 public:
  using BaseCatalogAsset::BaseCatalogAsset;

  // Whether to pass the scene to Scenes::SetActive after it was loaded beside others.
  bool IsActiveScene() const { return isActiveScene; }
  Engine::Scenes::Mode SceneMode() const { return sceneMode; }
  void SetLoadSceneMode(Engine::Scenes::Mode mode) { sceneMode = mode; }

  void Describe(Engine::Fields& field);

 protected:
  Engine::Task<SceneInstance> CreateOperationHandle() override { return Load(AssetGUID(), sceneMode); }

 private:
  static Engine::Task<SceneInstance> Load(std::string name, Engine::Scenes::Mode mode);

  bool isActiveScene = false;
  Engine::Scenes::Mode sceneMode = Engine::Scenes::Mode::Alone;
};

}  // namespace Quenvale::GameCore
