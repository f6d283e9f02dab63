#include "core/drops/CoreDropItemViewBuilder.h"

#include "core/drops/DropItemView.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::DropItems {
namespace {

const Engine::ComponentType<CoreDropItemViewBuilder> coreDropItemViewBuilderType;

}  // namespace

// Drops of the clans have the same tag, but another view builder makes their icons.
std::shared_ptr<DropItemView> CoreDropItemViewBuilder::TakeItem(const DropItemData& itemData,
                                                                Engine::Ref<Engine::SceneObject> parent) {
  const auto* coreItem = dynamic_cast<const CoreDropItemData*>(&itemData);
  const Engine::SpriteHandle icon = coreItem ? coreItem->Icon() : nullptr;
  if (!icon) return nullptr;

  Engine::SceneObject& above = parent ? *parent : Parent();
  auto view = TakePooled();
  if (view) {
    view->viewObject->SetParent(&above, false);
  } else {
    auto& item = dropItemTemplate.Create(above);
    view = std::make_shared<DropItemView>(item, item.Get<Engine::Image>(), item.Get<Engine::CanvasGroup>());
  }
  view->mainImage->SetSprite(icon);
  view->viewObject->SetActive(true);
  return view;
}

void CoreDropItemViewBuilder::Describe(Engine::Fields& field) {
  DropItemViewBuilder::Describe(field);
  ENGINE_FIELDS(field, dropItemTemplate);
}

}  // namespace Quenvale::GameCore::DropItems
