#include "game/screens/store/InfoAboutChest.h"

#include <utility>

#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/configuration/StoreItemViewConfig.h"
#include "game/screens/store/Purchase.h"
#include "game/screens/widgets/ModalScreen.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Store {
namespace {

const Engine::ComponentType<InfoAboutChest> infoAboutChestType;

}  // namespace

void InfoAboutChest::OnCreated() {
  currencyButton->Clicked().Add(*this, [this](auto&) {
    if (Object().Get<ModalScreen>().IsDeliberatePress() && PurchaseForCurrency(*itemData)) Close();
  });
  proButton->Clicked().Add(*this, [this](auto&) {
    TakeGift(*itemData);
    Close();
  });
  realButton->Clicked().Add(*this, [this](auto&) {
    Purchase(*itemData);
    Close();
  });
}

void InfoAboutChest::Init(Model::ShopItem& shopItem) {
  itemData = &shopItem;
  Object().SetActive(true);
  ShowWayToPay();
  ClearRewards();
  CreateRewards();
  UpdateView();
}

void InfoAboutChest::ShowWayToPay() {
  const Model::StoreItemData& data = itemData->data;
  proButton->Object().SetActive(data.proPurchaseOn);
  realButton->Object().SetActive(data.realPurchaseOn && !data.proPurchaseOn);
  currencyButton->Object().SetActive(!data.realPurchaseOn && !data.proPurchaseOn);
  price->Show(data.currencyType, data.defaultPrice);
  realPrice->Show(*itemData);
}

void InfoAboutChest::CreateRewards() {
  const auto& chests = TheGame().Configuration().GameConfig().Collections->Chests;
  for (const auto& reward :
       Model::GetFirstWith(chests, &Model::ChestData::Id, itemData->data.amount).Rewards) {
    auto& row = infoReward.Create(*parentForInfoReward).Get<InfoReward>();
    row.Init(reward);
    createdInfo.emplace_back(row);
  }
}

void InfoAboutChest::ClearRewards() {
  for (const auto& row : std::exchange(createdInfo, {})) Engine::Destroy(row->Object());
}

void InfoAboutChest::UpdateView() {
  const auto& view = TheGame().Configuration().GetViewConfig<Model::StoreItemViewConfig>()->Get(itemData->Id);
  icon->SetSprite(view.icon);
  title->SetText(InCapitals("Store/" + view.titleKey));
}

void InfoAboutChest::Close() {
  Object().Get<ModalScreen>().FadeOut();
}

void InfoAboutChest::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, infoReward, parentForInfoReward, title, icon, currencyButton, proButton, realButton,
                price, realPrice);
}

}  // namespace Quenvale::Emberfield::UI::Store
