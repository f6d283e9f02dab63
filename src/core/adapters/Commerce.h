#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

// The goods that a player looks at and buys in the store, as the analytics report them.
namespace Quenvale::GameCore {

// Further texts about a product, an order or a screen, with their keys.
using IPurchasePayload = std::vector<std::pair<std::string, std::string>>;

struct CommercePrice {
  static constexpr const char* DollarUnit = "USD";

  double Price = 0;
  std::string Unit = DollarUnit;  // a currency's code
};

struct CommerceProduct {
  explicit CommerceProduct(std::string iap) : InAppName(std::move(iap)) {}

  std::string InAppName;  // PurchaseVORNItem::IapName
  std::string Name;
  std::optional<CommercePrice> ActualPrice;
  std::optional<CommercePrice> OriginalPrice;
  std::vector<std::string> PromoCodes;
  std::vector<std::string> Path;
  IPurchasePayload Payload;

  CommerceProduct& WithName(std::string name);
  CommerceProduct& WithActualPrice(double price, std::string unit);
  CommerceProduct& WithActualPrice(CommercePrice price);
  CommerceProduct& WithOriginalPrice(CommercePrice price);
  CommerceProduct& WithPromoCodes(std::vector<std::string> promoCodes);
  CommerceProduct& WithPath(std::vector<std::string> path);
  CommerceProduct& WithPayload(IPurchasePayload payload);
};

struct CommerceScreenView {
  explicit CommerceScreenView(std::string name) : Name(std::move(name)) {}

  std::string Name;
  std::vector<std::string> Path;
  IPurchasePayload Payload;

  CommerceScreenView& WithPath(std::vector<std::string> path);
  CommerceScreenView& WithPayload(IPurchasePayload payload);
};

// What led the player to a product or an order.
struct CommerceReferrer {
  std::string Identifier;
  std::string Type;
  std::optional<CommerceScreenView> ScreenView;

  CommerceReferrer& WithIdentifier(std::string identifier);
  CommerceReferrer& WithType(std::string type);
  CommerceReferrer& WithScreenView(CommerceScreenView screenView);
};

struct CommerceOrder {
  explicit CommerceOrder(CommerceProduct product) : Product(std::move(product)) {}

  CommerceProduct Product;
  std::optional<CommerceReferrer> Referrer;
  IPurchasePayload Payload;

  CommerceOrder& WithReferrer(CommerceReferrer referrer);
  CommerceOrder& WithPayload(IPurchasePayload payload);
};

}  // namespace Quenvale::GameCore
