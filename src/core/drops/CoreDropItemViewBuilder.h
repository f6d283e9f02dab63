#pragma once

#include "core/drops/CoreDropItemData.h"
#include "core/drops/DropItemViewBuilder.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::DropItems {

// Makes the flying icons for CoreDropItemData. A panel with such drops needs this component on its root.
class CoreDropItemViewBuilder final : public DropItemViewBuilder {
 public:
  std::string DropTag() const override { return CoreDropItemData::kDropTag; }
  Engine::SceneObject& Parent() const override { return Object(); }
  std::shared_ptr<DropItemView> TakeItem(const DropItemData& itemData,
                                         Engine::Ref<Engine::SceneObject> parent) override;

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Template dropItemTemplate;  // with an Image and a CanvasGroup
};

}  // namespace Quenvale::GameCore::DropItems
