#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "backend/purchasing/PurchaseVORNItem.h"
#include "data/Fields.h"
#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield::Model {

// What a store item gives. The item's "value" is the amount, except for Booster (the number of the
// BoosterType), Chest (the chest's id) and Gold (in multiples of BattleManager::SoldWaveReward).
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
  std::string iap;  // needed to sell it for money; its id in the store, unless androidIap is set
  std::string iosIap;
  std::string androidIap;
  bool realPurchaseOn = false;  // for real money
  bool adsPurchaseOn = false;   // for watching an ad
  bool proPurchaseOn = false;   // for subscribers
  double equivalent = 0;        // the price in dollars
  double defaultPrice = 0;      // in `currencyType`, or in dollars if realPurchaseOn; 0 is free
  CurrencyType currencyType = CurrencyType::Crystals;
  std::int32_t amount = 0;             // "value" in the document; see ShopItemType
  std::int32_t maxAvailableCount = 0;  // how often a booster can be bought before a refill

  void Describe(Engine::Fields& field);
};

// The store's document, "parameters/store_defaults.json". A server can replace it.
struct StoreConfig {
  std::vector<StoreItemData> StoreItems;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
