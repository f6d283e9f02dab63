#include "game/model/store/StoreManager.h"

#include <algorithm>
#include <stdexcept>

#include "core/results/DelegateUtils.h"
#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/player/PlayerManager.h"
#include "game/model/rewards/ChestsManager.h"
#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

Engine::Task<> StoreManager::Initialize() {
  for (const StoreItemData& data : gameMediator.Configuration().StoreConfig().StoreItems) {
    storeItems.push_back(std::make_shared<ShopItem>(data));
  }
  if (!saveData.IsNothing()) SaveHelper::Read(saveData, state, SaveKey());
  RestoreBoosters();
  co_return;
}

// The settings can have boosters that the save has not.
void StoreManager::RestoreBoosters() {
  for (const auto& [id, count] : state.Boosters) {
    SaveHelper::Expect(SaveHelper::kCount.Allows(count), "store: booster " + id);
  }
  for (const auto& item : storeItems) {
    if (item->data.itemType != ShopItemType::Booster) continue;
    state.Boosters.try_emplace(std::to_string(item->Id), item->data.maxAvailableCount);
  }
}

Engine::Json StoreManager::YieldSave() {
  return SaveHelper::Write(state);
}

const ShopItem& StoreManager::Item(std::int32_t id) const {
  const auto found = std::ranges::find(storeItems, id, [](const auto& item) { return item->Id; });
  if (found != storeItems.end()) return **found;
  throw std::runtime_error("there is no store item with id: " + std::to_string(id));
}

void StoreManager::BuyShopItem(std::int32_t id, GameCore::Block<GameCore::VORNPurchaseResult>,
                               GameCore::Block<>, GameCore::FailBlock onFail) {
  const ShopItem& item = Item(id);
  if (item.data.realPurchaseOn) return GameCore::DelegateUtils::SafeInvoke(onFail);
  Grant(item);
  if (item.data.itemType == ShopItemType::Booster) {
    --state.Boosters[std::to_string(id)];
    OnPurchaseBooster.Raise(id);
  }
  gameMediator.Save(true);
}

void StoreManager::Grant(const ShopItem& item) {
  auto& currencies = gameMediator.CurrencyManager();
  const std::int32_t amount = item.data.amount;
  switch (item.data.itemType) {
    case ShopItemType::HardCurrency:
      currencies.AddCurrency(CurrencyType::Crystals, amount);
      break;
    case ShopItemType::Subscription:
      gameMediator.PlayerManager().SetSubscriptionId(item.IapName);
      SetProSubscription(true);
      break;
    case ShopItemType::Booster:
      gameMediator.BoostersManager().ApplyBooster(static_cast<BoosterType>(amount));
      break;
    case ShopItemType::Roulette:
      break;
    case ShopItemType::Chest:
      gameMediator.ChestsManager().OpenChest(amount);
      break;
    case ShopItemType::Gold:
      currencies.AddCurrency(CurrencyType::Gold, gameMediator.BattleManager().WaveReward() * amount);
      break;
    case ShopItemType::BoosterTokens:
      currencies.AddCurrency(CurrencyType::BoosterTokens, amount);
      break;
    case ShopItemType::ForgeTokens:
      currencies.AddCurrency(CurrencyType::ForgeTokens, amount);
      break;
  }
  OnGranted.Raise(item);
}

std::int32_t StoreManager::AvailableCount(std::int32_t id) const {
  const auto found = state.Boosters.find(std::to_string(id));
  return found != state.Boosters.end() ? found->second : 0;
}

void StoreManager::FillUpBooster(std::int32_t id) {
  state.Boosters[std::to_string(id)] += Item(id).data.maxAvailableCount;
  OnPurchaseBooster.Raise(id);
}

void StoreManager::SetProSubscription(bool value) {
  state.Subscribed = value;
  OnUpdateSubscription.Raise(value);
  gameMediator.Save(true);
}

}  // namespace Quenvale::Emberfield::Model
