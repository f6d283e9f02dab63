#pragma once

#include <string>

#include "libs/catalog/CatalogSceneAsset.h"
#include "libs/model/Entity.h"

namespace Emberfield::Services::Router {

// A scene that a router can load. Code knows it by its id.
class SceneRecord : public CustomEditor::Models::Entity {
 public:
  Quenvale::GameCore::CatalogSceneAsset Asset() const {
    return Quenvale::GameCore::CatalogSceneAsset(sceneAsset);
  }
  bool IsMain() const { return isMain; }  // new objects without a parent go into this scene

  void Describe(Engine::Fields& field) override {
    Entity::Describe(field);
    ENGINE_FIELDS(field, sceneAsset, isMain);
  }

 private:
  std::string sceneAsset;
  bool isMain = false;
};

}  // namespace Emberfield::Services::Router
