#pragma once

#include <memory>
#include <string>
#include <vector>

#include "shelf/offers/catalogue/Offer.h"
#include "shelf/offers/catalogue/OfferShopItem.h"
#include "shelf/offers/lifetime/OfferStorageState.h"

namespace Quenvale::GameCore::Features::Offers {

// What the rest of a game reads of its offers. What can't be found is none.
class IOfferStorage {
 public:
  virtual ~IOfferStorage() = default;

  virtual const std::vector<std::unique_ptr<Offer>>& Offers() const = 0;  // as the document has them
  virtual const std::vector<std::unique_ptr<OfferShopItem>>& ShopItems() const = 0;
  virtual const OfferActivations& Activations() const = 0;  // those that run
  virtual const OfferActivationHistories& ActivationHistories() const = 0;

  virtual const Offer* FindOfferById(const std::string& id) const = 0;
  virtual std::shared_ptr<OfferActivation> FindActivationById(const std::string& id) const = 0;
  virtual std::shared_ptr<OfferActivationHistory> FindHistoryById(const std::string& id) const = 0;
  virtual const OfferShopItem* FindShopItemByName(const std::string& itemName) const = 0;

  // What it sells to the player, as he was when it began, and the product that he pays for.
  virtual const OfferItem* FindOfferItemByActivation(const OfferActivation& activation) const = 0;
  virtual const OfferShopItem* FindShopItemByActivation(const OfferActivation& activation) const = 0;
};

}  // namespace Quenvale::GameCore::Features::Offers
