#include "clans/ui/drops/ClanDropItemViewBuilder.h"

#include "core/defaults/CoreDefaultsFeature.h"
#include "core/drops/DropItemView.h"
#include "core/host/QVGC.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

using GameCore::DropItems::DropItemView;

const Engine::ComponentType<ClanDropItemViewBuilder> clanDropItemViewBuilderType;

}  // namespace

void ClanDropItemViewBuilder::OnStart() {
  const auto& defaults =
      GameCore::QVGC::Features()->GetFeature<GameCore::Features::CoreDefaults::CoreDefaultsFeature>();
  softCurrencyIconPack = defaults.SoftCurrencyIconPack();
  hardCurrencyIconPack = defaults.HardCurrencyIconPack();
  DropItemViewBuilder::OnStart();
}

std::shared_ptr<DropItemView> ClanDropItemViewBuilder::TakeItem(
    const GameCore::DropItems::DropItemData& itemData, Engine::Ref<Engine::SceneObject> above) {
  const auto* clanItem = dynamic_cast<const ClanDropItemData*>(&itemData);
  if (!clanItem) return nullptr;

  Engine::SceneObject& newParent = above ? *above : Parent();
  auto view = TakePooled();
  if (view) {
    view->viewObject->SetParent(&newParent, false);
  } else {
    auto& item = dropItemTemplate.Create(newParent);
    view = std::make_shared<DropItemView>(item, item.Get<Engine::Image>(), item.Get<Engine::CanvasGroup>());
  }
  const Engine::SpriteHandle icon = IconOf(clanItem->DropType());
  view->mainImage->SetEnabled(icon != nullptr);
  view->mainImage->SetSprite(icon);
  if (icon) view->mainImage->SetNativeSize();
  view->viewGroup->SetAlpha(0);
  view->viewObject->SetActive(true);
  return view;
}

Engine::SpriteHandle ClanDropItemViewBuilder::IconOf(ClanDropItemType type) const {
  switch (type) {
    case ClanDropItemType::SoftCurrency:
      return softCurrencyIconPack.smallIcon;
    case ClanDropItemType::HardCurrency:
      return hardCurrencyIconPack.smallIcon;
    case ClanDropItemType::VersusEventStar:
      return starIcon;
  }
  return nullptr;
}

void ClanDropItemViewBuilder::Describe(Engine::Fields& field) {
  DropItemViewBuilder::Describe(field);
  ENGINE_FIELDS(field, parent, dropItemTemplate, starIcon);
}

}  // namespace Quenvale::Clans
