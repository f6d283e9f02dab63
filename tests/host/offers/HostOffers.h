#pragma once

#include <optional>
#include <string>
#include <vector>

#include "persistence/save/ISaveable.h"
#include "shelf/offers/OfferStorage.h"

namespace Host {

namespace Offers = Quenvale::GameCore::Features::Offers;

// What the buyer gets, in the currencies of the wallet.
struct OfferReward final : Offers::IOfferReward {
  std::string currency;
  double amount = 0;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, currency, amount); }
};

// The host's special offers: those of assets/parameters/offers_defaults.json. What happens to them is written
// into the log, and into a journal that the panel shows.
class HostOffers final : public Offers::IOfferFactory,
                         public Offers::IOfferLifetimeManager,
                         public Quenvale::GameCore::Features::Save::ISaveable {
 public:
  Engine::Lifetime lifetime;
  Engine::Event<> Changed;  // an offer has begun or ended
  Engine::Event<> JournalChanged;

  void Prepare();  // at each start, before the game is connected

  const Offers::IOfferStorage& Storage() const { return *storage; }
  const std::vector<std::string>& Journal() const { return journal; }  // the latest comes first

  void See(const std::string& offerId);
  void Close(const std::string& offerId);
  void Buy(const std::string& offerId);

  std::unique_ptr<Offers::Offer> Create(const Engine::Json& offerData) override;
  // The host never interferes with an offer.
  Offers::LifetimeCommand CheckActivation(const Offers::Offer&, const Offers::OfferActivation&) override {
    return {};
  }
  Offers::LifetimeCommand ProcessEvent(const Offers::OfferLifetimeEvent&, const Offers::Offer&,
                                       Offers::OfferActivation&) override {
    return {};
  }

  Quenvale::GameCore::Features::Save::SaveData ToSaveData() override;

 private:
  void Start();
  void Note(const std::string& textKey, const std::string& offerId);

  std::optional<Offers::OfferStorage> storage;
  std::vector<std::string> journal;
};

}  // namespace Host
