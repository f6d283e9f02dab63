#pragma once

#include "libs/catalog/CatalogObjectAsset.h"
#include "libs/model/Entity.h"

namespace Emberfield::Services::Router {

// A view that covers the game while something takes time. Its template carries a LoadingScreenContainer.
class LoadingScreenData final : public CustomEditor::Models::Entity {
 public:
  Quenvale::GameCore::CatalogObjectAsset Asset() const { return asset; }
  bool operator==(const LoadingScreenData& other) const { return Id() == other.Id(); }

  void Describe(Engine::Fields& field) override {
    Entity::Describe(field);
    ENGINE_FIELDS(field, asset);
  }

 private:
  Engine::Template asset;
};

}  // namespace Emberfield::Services::Router
