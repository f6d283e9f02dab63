#include "game/model/drops/GameDropItemViewBuilder.h"

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/drops/DropItem.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::Model {
namespace {

using GameCore::DropItems::DropItemData;
using GameCore::DropItems::DropItemView;

const Engine::ComponentType<GameDropItemViewBuilder> gameDropItemViewBuilderType;

}  // namespace

void GameDropItemViewBuilder::OnCreated() {
  auto* mediator =
      GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<IGameMediator>();
  if (!mediator) throw std::runtime_error("The game's container holds no IGameMediator");
  currenciesViewConfig = mediator->Configuration().GetViewConfig<CurrenciesViewConfig>();
}

std::shared_ptr<DropItemView> GameDropItemViewBuilder::TakeItem(const DropItemData& itemData,
                                                                Engine::Ref<Engine::SceneObject> parent) {
  Engine::SceneObject& above = parent ? *parent : Parent();
  auto view = TakePooled();
  if (view) {
    view->viewObject->SetParent(&above, false);
  } else {
    const auto& item = dropItemTemplate.Create(above).Get<DropItem>();
    view = std::make_shared<DropItemView>(item.Object(), item.Icon(), item.Group());
  }
  // GameDropItemType has the same numbers as CurrencyType.
  const auto& gameItem = dynamic_cast<const GameDropItemData&>(itemData);
  view->mainImage->SetSprite(currenciesViewConfig->Get(static_cast<CurrencyType>(gameItem.Type())).icon);
  view->viewObject->SetActive(true);
  return view;
}

void GameDropItemViewBuilder::Describe(Engine::Fields& field) {
  DropItemViewBuilder::Describe(field);
  ENGINE_FIELDS(field, dropItemTemplate);
}

}  // namespace Quenvale::Emberfield::Model
