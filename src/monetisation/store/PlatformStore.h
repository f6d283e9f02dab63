#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "backend/purchasing/PurchaseVORNItem.h"
#include "data/Fields.h"
#include "frame/Task.h"
#include "monetisation/store/StoreBooks.h"
#include "scene/Ref.h"

namespace Quenvale::GameCore::Features::Store {

class PurchaseDialog;

enum class PurchaseFailureReason : std::int32_t {
  ProductUnavailable,
  ExistingPurchasePending,
  AlreadyOwned,
  PaymentDeclined,
  UserCancelled,
  Unknown,
};
ENGINE_NAMES(PurchaseFailureReason, ProductUnavailable, ExistingPurchasePending, AlreadyOwned,
             PaymentDeclined, UserCancelled, Unknown)

// How the store answers when the game connects to it.
enum class StoreStart : std::int32_t { Well, Failing, Silent };
ENGINE_NAMES(StoreStart, Well, Failing, Silent)

// A product that the game sells, with its ids in the game and in the store.
struct CatalogueEntry {
  std::string Id;
  std::string StoreId;
};

struct StoreProduct {
  std::string Id;  // the game's
  ProductType Type = ProductType::Consumable;
  bool AvailableToPurchase = false;
  ProductMetadata Metadata;
  std::string Details;  // of a subscription, as JSON text
  std::int64_t SubscribedUntil = 0;  // Unix seconds; 0 without a subscription
  // Only set for a purchase that is not confirmed yet, and for a running subscription.
  std::string TransactionId;
  std::string Receipt;  // JSON text
};

// Stands for the platform's store, where players pay with money. Here they pay nothing, but everything else
// is as in a real store: it may fail to start, answers in a later frame or not at all, and delivers a
// purchase again at each start until it is confirmed. It sells the products of the catalogue that have an
// "iap" in "store_defaults.json".
class PlatformStore {
 public:
  Engine::Event<> Initialized;
  Engine::Event<const std::string&> InitializationFailed;  // the reason
  Engine::Event<const StoreProduct&> PurchaseDelivered;    // paid for, and to be confirmed
  Engine::Event<const StoreProduct&, PurchaseFailureReason> PurchaseFailed;

  StoreStart Start = StoreStart::Well;

  bool IsReachable() const;
  bool IsAsking() const { return static_cast<bool>(dialog); }  // whether the dialog is open
  void Initialize(const std::vector<CatalogueEntry>& catalogue);

  // As things stand now, in the order of the catalogue.
  std::vector<StoreProduct> Products() const;
  std::optional<StoreProduct> FindProduct(const std::string& id) const;

  // Both ask the player for the money.
  void InitiatePurchase(const std::string& id) { Ask(id, ""); }
  void ReplaceSubscription(const std::string& oldId, const std::string& newId) { Ask(newId, oldId); }
  void ConfirmPendingPurchase(const std::string& transactionId) { books.Confirm(transactionId); }

  // Whether the receipt is for a subscription. False unless its developer payload is an object.
  static bool IsSubscription(const std::string& receipt);

 private:
  // An item of "store_defaults.json".
  struct Offer {
    std::string id;  // the game's
    std::string storeId;
    ProductType productType = ProductType::Consumable;
    std::string type;  // what the game gives for it
    std::int64_t value = 0;
    double dollars = 0;

    void Describe(Engine::Fields& field);
  };

  Engine::Task<> Open();
  Engine::Task<> Deliver(std::string id);
  Engine::Task<> Refuse(std::string id, PurchaseFailureReason reason);

  void Ask(const std::string& id, const std::string& replacedId);
  void Sell(const Offer& offer, const std::string& replacedId, bool answers);
  const Offer* FindOffer(const std::string& id) const;
  StoreProduct ProductOf(const Offer& offer) const;

  StoreBooks books;
  std::vector<Offer> offers;
  Engine::Ref<PurchaseDialog> dialog;
};

}  // namespace Quenvale::GameCore::Features::Store
