#pragma once

#include <memory>
#include <string>

#include "clans/ui/drops/ClanDropItemData.h"
#include "core/catalogs/SpritePack.h"
#include "core/drops/DropItemViewBuilder.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// Makes the icons that fly over the pages of the clans.
class ClanDropItemViewBuilder final : public GameCore::DropItems::DropItemViewBuilder {
 public:
  std::string DropTag() const override { return ClanDropItemData::kDropTag; }
  Engine::SceneObject& Parent() const override { return parent ? *parent : Object(); }
  std::shared_ptr<GameCore::DropItems::DropItemView> TakeItem(
      const GameCore::DropItems::DropItemData& itemData, Engine::Ref<Engine::SceneObject> above) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  Engine::SpriteHandle IconOf(ClanDropItemType type) const;

  Engine::OptionalRef<Engine::SceneObject> parent;
  Engine::Template dropItemTemplate;  // with an Image and a CanvasGroup
  Engine::SpriteHandle starIcon;      // the other icons come from CoreDefaultsFeature
  GameCore::SpritePack softCurrencyIconPack;
  GameCore::SpritePack hardCurrencyIconPack;
};

}  // namespace Quenvale::Clans
