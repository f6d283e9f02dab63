#pragma once

#include <cstdint>
#include <string>

#include "core/results/Callbacks.h"
#include "events/Event.h"

namespace Quenvale::GameCore::Features::PVPArena {

// Games with an arena implement this.
class IPVPArenaEnergyRestorer {
 public:
  virtual ~IPVPArenaEnergyRestorer() = default;

  Engine::Event<> AdsBecomeAvailable;
  Engine::Event<> PriceUpdated;

  virtual bool CanRestoreWithAds() const = 0;
  virtual bool AdsAvailable() const = 0;  // an ad is loaded
  virtual void ShowAds(Block<> onSuccess, FailBlock onFail) = 0;
  virtual void TryToLoadAds() = 0;

  virtual bool CanRestoreWithHardCurrency() const = 0;
  virtual double GetHardCurrencyPrice(std::int32_t purchasesLeft) const = 0;

  virtual bool CanRestoreWithShopPurchase() const = 0;
  virtual std::string ShopPurchasePrice() const = 0;
  virtual void PurchaseShopItem(Block<> onSuccess, FailBlock onFail) = 0;
};

}  // namespace Quenvale::GameCore::Features::PVPArena
