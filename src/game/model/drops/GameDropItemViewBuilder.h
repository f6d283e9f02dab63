#pragma once

#include "core/drops/DropItemViewBuilder.h"
#include "game/model/drops/GameDropItemData.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::Model {

class CurrenciesViewConfig;

// Makes flying icons with the pictures of the game's currencies.
class GameDropItemViewBuilder final : public GameCore::DropItems::DropItemViewBuilder {
 public:
  std::string DropTag() const override { return GameDropItemData::kDropTag; }
  Engine::SceneObject& Parent() const override { return Object(); }
  std::shared_ptr<GameCore::DropItems::DropItemView> TakeItem(
      const GameCore::DropItems::DropItemData& itemData, Engine::Ref<Engine::SceneObject> parent) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Template dropItemTemplate;  // has a DropItem
  const CurrenciesViewConfig* currenciesViewConfig = nullptr;
};

}  // namespace Quenvale::Emberfield::Model
