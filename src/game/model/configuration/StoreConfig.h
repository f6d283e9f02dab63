#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "backend/purchasing/PurchaseVORNItem.h"
#include "data/Fields.h"
#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield::Model {

// What an item gives. Its "value" is the count; for Booster the number of the BoosterType, for Chest the
// chest's id, for Gold how many rewards of the current wave.
enum class ShopItemType : std::int32_t {
  HardCurrency = 0,
  Subscription = 1,
  Booster = 2,
  Roulette = 3,
  Chest = 4,
  Gold = 5,
  BoosterTokens = 6,
  ForgeTokens = 7,
};
ENGINE_NAMES(ShopItemType, HardCurrency, Subscription, Booster, Roulette, Chest, Gold, BoosterTokens,
             ForgeTokens)

using StoreProductType = GameCore::ProductType;

struct StoreItemData {
  std::int32_t id = -1;
  StoreProductType productType{};
  ShopItemType itemType{};
  std::string name;
  std::string iap;  // its id in the application store
  std::string iosIap;
  std::string androidIap;
  bool realPurchaseOn = false;  // for real money
  bool adsPurchaseOn = false;   // for watching an ad
  bool proPurchaseOn = false;   // for subscribers
  double equivalent = 0;        // the price in dollars
  double defaultPrice = 0;      // in the currency of the game; 0 is free
  CurrencyType currencyType = CurrencyType::Crystals;
  std::int32_t amount = 0;             // what one purchase gives
  std::int32_t maxAvailableCount = 0;  // of a booster, until it is refilled

  void Describe(Engine::Fields& field);
};

// The store's document, "parameters/store_defaults.json". A server can replace it.
struct StoreConfig {
  std::vector<StoreItemData> StoreItems;  // in the order in which the store shows them

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
