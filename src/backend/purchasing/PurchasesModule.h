#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "backend/purchasing/PurchaseAnswer.h"
#include "backend/purchasing/PurchaseNotice.h"
#include "backend/purchasing/PurchasesState.h"
#include "monetisation/store/PlatformStore.h"

namespace Quenvale::GameCore::General {

// The way to the platform's store: tells it what the game sells, fills in the prices, starts purchases and
// passes on what becomes of them. The store delivers what was paid for at each start, until whoever gave the
// player his goods calls ConfirmPurchase.
class PurchasesModule {
 public:
  PurchasesModule();

  void Load(const Engine::Json& record);
  Engine::Json ToSave() const { return Engine::ToJson(state); }

  bool Initialized() const { return isInitialized; }
  // Fails if it is under way already. If the store can't be reached, the next purchase tries again, and
  // onSuccess comes then.
  void Initialize(PurchaseItems newItems, Block<> onSuccess, FailBlock onFail);

  // Hears of all purchases, before whoever started one.
  void SetGlobalValidationObserver(PurchasesGlobalBlock onSuccess, PurchasesGlobalBlock onCancel,
                                   PurchasesGlobalBlock onFail);
  // Hears of what was paid for but not started now, also of what came before he was there.
  void ProcessPendingProducts(PurchasesGlobalBlock onPending);

  void GetProductsInfo(PurchaseItemBlock onSuccess, FailBlock onFail);
  void PurchaseItem(const PurchaseVORNItem& item, Block<PurchaseAnswer> onSuccess, Block<> onCancel,
                    FailBlock onFail);
  // Reports a pending product as bought.
  void ValidatePurchase(const PurchaseVORNItem& item, FailBlock onFail);
  void ConfirmPurchase(const std::string& transactionId) { store.ConfirmPendingPurchase(transactionId); }

  void RestorePurchases(Block<> onSuccess, FailBlock onFail);
  // The one that runs, by its id in the catalogue, or none.
  void CheckForActiveSubscriptions(Block<const std::vector<std::string>&> onSuccess, FailBlock onFail) const;

  Engine::Lifetime lifetime;

 private:
  struct InitializationHandler {
    Block<> onSuccess;
    FailBlock onFail;
  };
  struct PurchaseItemHandler {
    Block<PurchaseAnswer> onSuccess;
    Block<> onCancel;
    FailBlock onFail;
  };
  struct GlobalHandler {
    PurchasesGlobalBlock onSuccess;
    PurchasesGlobalBlock onCancel;
    PurchasesGlobalBlock onFail;
  };

  void InitializeAgain(Block<> onSuccess, FailBlock onFail);
  void ConnectToStore();
  void OnInitialized();
  void OnInitializeFailed(const std::string& reason);

  void InvokeGetProductsInfo(const PurchaseItemBlock& onSuccess) const;
  void AwaitAnswer(const std::string& id);
  void ProcessPurchase(const Features::Store::StoreProduct& product);
  void StorePurchase(const Features::Store::StoreProduct& product);
  void OnPurchaseFailed(const Features::Store::StoreProduct& product,
                        Features::Store::PurchaseFailureReason reason);
  void ReportFailure(PurchaseNotice notice) const;
  std::optional<PurchaseItemHandler> TakeHandler(const std::string& iapName);
  std::string ActiveSubscription() const;  // empty for none

  Features::Store::PlatformStore& store;
  PurchasesState state;
  PurchaseItems items;
  bool isInitializing = false;
  bool isInitialized = false;
  InitializationHandler initialization;  // of the game, until it has succeeded
  InitializationHandler replay;          // of whoever has made it try again

  std::map<std::string, PurchaseItemHandler> running;  // a new purchase of an item replaces the last one
  GlobalHandler global;
  PurchasesGlobalBlock pendingObserver;
  std::vector<std::string> pendingProducts;  // until there is an observer
};

}  // namespace Quenvale::GameCore::General
