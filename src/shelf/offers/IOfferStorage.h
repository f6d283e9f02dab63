#pragma once

#include <memory>
#include <string>
#include <vector>

#include "shelf/offers/catalogue/Offer.h"
#include "shelf/offers/catalogue/OfferShopItem.h"
#include "shelf/offers/lifetime/OfferStorageState.h"

namespace Quenvale::GameCore::Features::Offers {

// Read access to the offers. The Find functions return null if there is no match.
class IOfferStorage {
 public:
  virtual ~IOfferStorage() = default;

  virtual const std::vector<std::unique_ptr<Offer>>& Offers() const = 0;  // the whole catalogue
  virtual const std::vector<std::unique_ptr<OfferShopItem>>& ShopItems() const = 0;
  virtual const OfferActivations& Activations() const = 0;  // those that run
  virtual const OfferActivationHistories& ActivationHistories() const = 0;

  virtual const Offer* FindOfferById(const std::string& id) const = 0;
  virtual std::shared_ptr<OfferActivation> FindActivationById(const std::string& id) const = 0;
  virtual std::shared_ptr<OfferActivationHistory> FindHistoryById(const std::string& id) const = 0;
  virtual const OfferShopItem* FindShopItemByName(const std::string& itemName) const = 0;

  // What a running offer sells, and the product that the player pays for. Both depend on his type when the
  // offer started.
  virtual const OfferItem* FindOfferItemByActivation(const OfferActivation& activation) const = 0;
  virtual const OfferShopItem* FindShopItemByActivation(const OfferActivation& activation) const = 0;
};

}  // namespace Quenvale::GameCore::Features::Offers
