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

// What the game wants to sell, and what the store calls it.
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
  std::int64_t SubscribedUntil = 0;  // Unix seconds; 0 unless the player is
  // Of what was paid for and is not confirmed yet, or is still subscribed to; empty for everything else.
  std::string TransactionId;
  std::string Receipt;  // JSON text
};

// Stands for the platform's store, where players pay with money. Here they pay nothing, but all else is as
// there: it may start late or never, answers in a later frame or not at all, and delivers what was paid for
// again at each start until that is confirmed. It sells whatever has an "iap" in "store_defaults.json".
class PlatformStore {
 public:
  Engine::Event<> Initialized;
  Engine::Event<const std::string&> InitializationFailed;  // the reason
  Engine::Event<const StoreProduct&> PurchaseDelivered;    // paid for, and to be confirmed
  Engine::Event<const StoreProduct&, PurchaseFailureReason> PurchaseFailed;

  StoreStart Start = StoreStart::Well;

  bool IsReachable() const;
  bool IsAsking() const { return static_cast<bool>(dialog); }  // the player, for his money
  void Initialize(const std::vector<CatalogueEntry>& catalogue);

  // As things stand now, in the order of the catalogue.
  std::vector<StoreProduct> Products() const;
  std::optional<StoreProduct> FindProduct(const std::string& id) const;

  // Both ask the player for the money.
  void InitiatePurchase(const std::string& id) { Ask(id, ""); }
  void ReplaceSubscription(const std::string& oldId, const std::string& newId) { Ask(newId, oldId); }
  void ConfirmPendingPurchase(const std::string& transactionId) { books.Confirm(transactionId); }

  // Whether the receipt is a subscription's. One whose developer payload is no object can't be read.
  static bool IsSubscription(const std::string& receipt);

 private:
  // An entry of the document.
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
