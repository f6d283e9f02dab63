#pragma once

#include "backend/purchasing/VORNShopItem.h"
#include "game/model/configuration/StoreConfig.h"

namespace Quenvale::Emberfield::Model {

// An item of the game's store, for money or for what the player has earned.
struct ShopItem final : GameCore::VORNShopItem {
  explicit ShopItem(const StoreItemData& data);  // the data has to outlive the item

  const StoreItemData& data;
};

}  // namespace Quenvale::Emberfield::Model
