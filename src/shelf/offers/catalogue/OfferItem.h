#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "shelf/offers/catalogue/OfferTypes.h"

namespace Quenvale::GameCore::Features::Offers {

// What the buyer gets. Only the game knows what that can be.
class IOfferReward {
 public:
  virtual ~IOfferReward() = default;
};

// What an offer holds for one kind of buyer.
struct OfferItem {
  OfferUserType UserType = OfferUserType::Default;
  std::string ShopItemName;  // of the OfferShopItem to pay for; empty if it costs no money
  std::optional<double> HardPrice;
  std::shared_ptr<const IOfferReward> Reward;

  bool BoundToShopItem() const { return !ShopItemName.empty(); }
  bool HasHardPrice() const { return HardPrice.has_value(); }

  void Describe(Engine::Fields& field) {
    field("user_type", UserType);
    field("offer_name", ShopItemName);
    field("hard_price", HardPrice);
  }
};

class OfferItemContainer {
 public:
  const std::vector<OfferItem>& Items() const { return items; }

  void AddItem(OfferItem item);  // ignored if there is one for its UserType
  const OfferItem* GetByType(OfferUserType userType) const;
  const OfferItem* GetByTypeOrDefault(OfferUserType userType) const;

 private:
  std::vector<OfferItem> items;
};

}  // namespace Quenvale::GameCore::Features::Offers
