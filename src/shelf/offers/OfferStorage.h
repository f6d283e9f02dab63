#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/adapters/IGameAdapter.h"
#include "core/features/Feature.h"
#include "shelf/offers/IOfferStorage.h"
#include "shelf/offers/OfferActivationVerifier.h"
#include "shelf/offers/OfferCheckTimer.h"
#include "shelf/offers/lifetime/AnalyticsHelper.h"
#include "shelf/offers/lifetime/OfferLifetimeManager.h"

namespace Quenvale::GameCore::Features::Save {
class SaveFeature;
}

namespace Quenvale::GameCore::Features::Offers {

// The game implements these. They return null to leave out an offer or a shop item.
class IOfferFactory {
 public:
  virtual ~IOfferFactory() = default;
  virtual std::unique_ptr<Offer> Create(const Engine::Json& offerData) = 0;  // best with an OfferBuilder
};
class IOfferShopItemFactory {
 public:
  virtual ~IOfferShopItemFactory() = default;
  virtual std::unique_ptr<OfferShopItem> Create(const Engine::Json& shopItemData) = 0;
};

// What the offers need from the game. The objects must outlive the OfferStorage.
struct OfferServiceCollection {
  IOfferFactory& OfferFactory;
  IOfferLifetimeManager& LifetimeManager;
  IOfferShopItemFactory* ShopItemFactory = nullptr;        // null: the OfferStorage reads the shop items
  IOfferActivationVerifier* ActivationVerifier = nullptr;  // may refuse offers
};

// All about special offers, for a game that has some:
//
//   OfferStorage offers(*QVGC::Features(), {factory, lifetimeManager});
//   offers.PopulateWithJson(saved);
//   offers.Initialize(gameAdapter, analyticsAdapter, files.TextByName("offers_defaults.json"));
//
// From then on offers start and run out by themselves. The game shows and sells the running offers
// (Activations()), reports a purchase with ProcessLifetimeEvent(PurchaseLifetimeEvent(id)), and saves
// ToJson().
class OfferStorage final : public IOfferStorage {
 public:
  Engine::Lifetime lifetime;

  // Throws if a feature that it needs is missing: clock, texts, save, backend or core defaults.
  OfferStorage(const IFeatureStorage& features, const OfferServiceCollection& services);
  OfferStorage(const OfferStorage&) = delete;
  OfferStorage& operator=(const OfferStorage&) = delete;

  Engine::Json ToJson() const { return Engine::ToJson(state); }
  void PopulateWithJson(const Engine::Json& node);  // before Initialize; a missing `node` changes nothing
  // Throws if `rawConfig`, or an offer in it, can't be read; then nothing has started. Adapters may be null.
  void Initialize(const IGameAdapter* gameAdapter, IAnalyticsAdapter* analyticsAdapter,
                  const std::string& rawConfig);

  void ProcessLifetimeEvent(const OfferLifetimeEvent& lifetimeEvent);
  void ProcessTriggerEvent(const OfferTriggerEvent& triggerEvent);
  void RefreshActivations();

  auto& OfferActivated() { return lifetimeManager.OfferActivated; }
  auto& OfferPurchased() { return lifetimeManager.OfferPurchased; }
  auto& OfferExpired() { return lifetimeManager.OfferExpired; }
  auto& OfferStopped() { return lifetimeManager.OfferStopped; }

  const std::vector<std::unique_ptr<Offer>>& Offers() const override { return offers; }
  const std::vector<std::unique_ptr<OfferShopItem>>& ShopItems() const override { return shopItems; }
  const OfferActivations& Activations() const override { return state.Activations(); }
  const OfferActivationHistories& ActivationHistories() const override { return state.ActivationHistories(); }

  const Offer* FindOfferById(const std::string& id) const override;
  std::shared_ptr<OfferActivation> FindActivationById(const std::string& id) const override {
    return state.GetActivationById(id);
  }
  std::shared_ptr<OfferActivationHistory> FindHistoryById(const std::string& id) const override {
    return state.GetHistoryById(id);
  }
  const OfferShopItem* FindShopItemByName(const std::string& itemName) const override;
  const OfferItem* FindOfferItemByActivation(const OfferActivation& activation) const override;
  const OfferShopItem* FindShopItemByActivation(const OfferActivation& activation) const override;

 private:
  void Parse(const Engine::Json& config, const std::string& playerId);
  void CheckVersion();
  void StartTimer();

  Chronometer::ChronometerFeature& chronometer;
  const Save::SaveFeature& save;
  const OfferServiceCollection services;

  std::vector<std::unique_ptr<Offer>> offers;
  std::vector<std::unique_ptr<OfferShopItem>> shopItems;
  OfferStorageState state;

  const OfferUserTypeHelper userTypes;
  const PlatformTypeHelper platforms;
  const RegionHelper regions;
  const TimeHelper time;
  const OfferProviderCollection providers{userTypes, platforms, regions, time};

  AnalyticsHelper analytics;
  OfferLifetimeManager lifetimeManager;
  const OfferActivationVerifier verifier;
  OfferCheckTimer timer;
};

}  // namespace Quenvale::GameCore::Features::Offers
