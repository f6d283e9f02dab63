#include "game/model/store/ShopItem.h"

#include "text/Numbers.h"

namespace Quenvale::Emberfield::Model {

ShopItem::ShopItem(const StoreItemData& data) : data(data) {
  Id = data.id;
  Name = data.name;
  Type = data.productType;
  IapName = data.iap;
  AndroidIapName = data.androidIap;
  DollarEquivalent = data.equivalent;
  DefaultPrice = "$" + Engine::NumberText(data.defaultPrice);
}

}  // namespace Quenvale::Emberfield::Model
