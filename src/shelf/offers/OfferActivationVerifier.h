#pragma once

#include <optional>
#include <string>

#include "shelf/offers/IOfferStorage.h"
#include "shelf/offers/OfferProviders.h"

namespace Quenvale::GameCore::Features::Localization {
class LocalizationFeature;
}

namespace Quenvale::GameCore::Features::Offers {

// Whether an offer may start; if not, why. The reason chooses its fallback.
struct OfferActivationCheckResult {
  OfferActivationCheckResult() = default;  // the offer may start
  explicit OfferActivationCheckResult(std::string failReason) : FailReason(std::move(failReason)) {}
  explicit OfferActivationCheckResult(FallbackOfferReason reason) : FailReason(Engine::NameOf(reason)) {}

  std::string FailReason;
  bool CanActivateOffer() const { return FailReason.empty(); }
};

// Lets the game refuse an offer that has passed all other checks.
class IOfferActivationVerifier {
 public:
  virtual ~IOfferActivationVerifier() = default;
  virtual OfferActivationCheckResult CanActivateOffer(const Offer& offer,
                                                      const OfferProviderCollection& providers) = 0;
};

struct OfferToActivate {
  const Offers::Offer& Offer;
  OfferUserType UserType;
};

// Decides which offer starts when a trigger has fired.
class OfferActivationVerifier {
 public:
  // `game` may be null.
  OfferActivationVerifier(const IOfferStorage& storage, IOfferActivationVerifier* game,
                          const OfferProviderCollection& providers,
                          const Localization::LocalizationFeature& texts)
      : storage(storage), game(game), providers(providers), texts(texts) {}

  // The offer itself, or the first in its chain of fallback offers that may start; empty if none may.
  std::optional<OfferToActivate> CanActivateOfferOrFallback(const Offer& offer) const;

 private:
  OfferActivationCheckResult Check(const Offer& offer) const;
  std::optional<FallbackOfferReason> FindObstacle(const Offer& offer) const;
  bool WouldLast(const Offer& offer) const;
  bool IsForRegion(const Offer& offer) const;
  bool IsPauseOver(const Offer& offer, const OfferActivationHistory& history) const;

  const IOfferStorage& storage;
  IOfferActivationVerifier* game;
  const OfferProviderCollection& providers;
  const Localization::LocalizationFeature& texts;
};

}  // namespace Quenvale::GameCore::Features::Offers
