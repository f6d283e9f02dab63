#pragma once

#include <concepts>
#include <memory>
#include <optional>
#include <utility>

#include "data/Json.h"
#include "shelf/offers/catalogue/Offer.h"
#include "shelf/offers/triggers/OfferTriggerFactory.h"

namespace Quenvale::GameCore::Features::Offers {

// Factories of the game. An empty result leaves out the item.
class IOfferItemFactory {
 public:
  virtual ~IOfferItemFactory() = default;
  virtual std::optional<OfferItem> Create(const Engine::Json& itemData) = 0;
};
class IOfferRewardFactory {
 public:
  virtual ~IOfferRewardFactory() = default;
  virtual std::shared_ptr<const IOfferReward> Create(const Engine::Json& rewardData) = 0;
};

// Parts without a factory are left out. If there is only a reward factory, the builder reads the rest of the
// items itself.
struct OfferPartFactories {
  const IOfferTriggerFactory* triggers = nullptr;
  IOfferItemFactory* items = nullptr;
  IOfferRewardFactory* rewards = nullptr;

  bool CanCreateItems() const { return items || rewards; }
};

// Missing members get the defaults of Offer. Throws if a part can't be read.
void FillOffer(Offer& offer, const Engine::Json& offerData, const OfferPartFactories& factories);

// Makes one offer after the other from JSON data:
//
//   class Builder final : public OfferBuilder<Builder, GameOffer> {
//     std::unique_ptr<GameOffer> CreateOfferInstance() override { return std::make_unique<GameOffer>(); }
//   };
//   builder.WithTriggerFactory(triggers).WithRewardFactory(rewards);
//   auto offer = builder.FromData(data).Build();
template <class ChainRing, std::derived_from<Offer> OfferClass>
class OfferBuilder {
 public:
  virtual ~OfferBuilder() = default;

  virtual ChainRing& FromData(const Engine::Json& offerData) {
    Clear();
    if (!offerData.IsObject()) throw std::runtime_error("An offer is no object: " + offerData.Text());
    data = offerData;
    offer = CreateOfferInstance();
    return Ring();
  }
  // If `parses` is false, offers keep all their defaults.
  ChainRing& WithParseOnBuild(bool parses) {
    parseOnBuild = parses;
    return Ring();
  }
  ChainRing& WithTriggerFactory(const IOfferTriggerFactory& factory) {
    factories.triggers = &factory;
    return Ring();
  }
  ChainRing& WithItemFactory(IOfferItemFactory& factory) {
    factories.items = &factory;
    return Ring();
  }
  ChainRing& WithRewardFactory(IOfferRewardFactory& factory) {
    factories.rewards = &factory;
    return Ring();
  }

  // Null unless FromData was called since the last offer.
  virtual std::unique_ptr<OfferClass> Build() {
    if (offer && parseOnBuild) FillOffer(*offer, data, factories);
    return std::move(offer);
  }
  // Forgets the offer, not the factories.
  virtual void Clear() {
    offer.reset();
    data = {};
  }

 protected:
  virtual std::unique_ptr<OfferClass> CreateOfferInstance() = 0;

 private:
  ChainRing& Ring() { return static_cast<ChainRing&>(*this); }

  std::unique_ptr<OfferClass> offer;
  Engine::Json data;
  OfferPartFactories factories;
  bool parseOnBuild = true;
};

}  // namespace Quenvale::GameCore::Features::Offers
