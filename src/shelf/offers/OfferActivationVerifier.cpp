/*
 * Finds out whether an offer, or one of its fallbacks, may start. CanActivateOfferOrFallback walks
 * along the chain and runs Check on each candidate. Check looks for an obstacle first and asks the
 * game only if there is none. The reason for a refusal then chooses the next candidate. Nothing is
 * started here; that is left to the caller.
 */
#include "shelf/offers/OfferActivationVerifier.h"

#include <algorithm>
#include <vector>

#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Offers {

std::optional<OfferToActivate> OfferActivationVerifier::CanActivateOfferOrFallback(const Offer& offer) const {
  std::vector<const Offer*> checked;
  // Fallbacks may form a circle, so an offer that was already checked ends the search: A, B, A
  // stops after B.
  for (const Offer* candidate = &offer; candidate && std::ranges::count(checked, candidate) == 0;) {
    checked.push_back(candidate);
    const auto result = Check(*candidate);
    if (result.CanActivateOffer()) {
      // The user type goes along with the offer, so that the caller can start it with the type
      // found at this moment.
      return OfferToActivate{*candidate, providers.UserTypeProvider.CurrentUserType()};
    }
    // The reason is compared as text, so a reason of the game's own can lead to a fallback too.
    const FallbackOffer* fallback = candidate->GetFallbackForReason(result.FailReason);
    candidate = fallback ? storage.FindOfferById(fallback->OfferId) : nullptr;
  }
  return std::nullopt;
}

OfferActivationCheckResult OfferActivationVerifier::Check(const Offer& offer) const {
  if (const auto obstacle = FindObstacle(offer)) return OfferActivationCheckResult(*obstacle);
  return game ? game->CanActivateOffer(offer, providers) : OfferActivationCheckResult();
}

// Of several obstacles, the last one counts.
std::optional<FallbackOfferReason> OfferActivationVerifier::FindObstacle(const Offer& offer) const {
  using enum FallbackOfferReason;
  // Each failed check overwrites the reason before it: with a wrong region and a missing
  // translation, the result is NoLocalization. Changing the order of the checks therefore changes
  // which fallback is chosen.
  std::optional<FallbackOfferReason> obstacle;
  const auto expect = [&](bool isRight, FallbackOfferReason reason) {
    if (!isRight) obstacle = reason;
  };
  expect(WouldLast(offer), Undefined);
  expect(Overlap(offer.PlatformTypes, providers.PlatformProvider.CurrentPlatformTypes()), WrongPlatform);
  expect(offer.GetItemByUserType(providers.UserTypeProvider.CurrentUserType()), WrongUserType);
  expect(IsForRegion(offer), WrongRegion);
  expect(texts.HasTranslation(offer.Name) && texts.HasTranslation(offer.Description), NoLocalization);
  expect(!storage.FindActivationById(offer.Id), AlreadyActivated);
  // Without a history, the three checks about earlier runs are skipped.
  if (const auto history = storage.FindHistoryById(offer.Id)) {
    expect(!offer.OneTimeActivation || history->ActivationCount == 0, PreviouslyActivated);
    expect(IsPauseOver(offer, *history), RecentlyActivated);
    expect(!offer.OneTimePurchase || history->PurchaseCount == 0, PreviouslyPurchased);
  }
  return obstacle;
}

// An offer that ends at once would start again every second.
bool OfferActivationVerifier::WouldLast(const Offer& offer) const {
  return !offer.DurationOn ||
         OfferExtensions::CalculateOfferDuration(offer, providers.TimeProvider.ActualTime()) > 0;
}

bool OfferActivationVerifier::IsForRegion(const Offer& offer) const {
  // An empty list means that the offer is for all regions.
  return offer.Regions().empty() ||
         std::ranges::count(offer.Regions(), providers.RegionProvider.CurrentRegion()) > 0;
}

bool OfferActivationVerifier::IsPauseOver(const Offer& offer, const OfferActivationHistory& history) const {
  // The comparison is strict: with a pause of 60 seconds, 60 are too few and 61 are enough.
  // RecentEndTime has to come from the same clock as CurrentTime, which is not Unix time.
  return !offer.AwaitSecondsFromPrevious ||
         *offer.AwaitSecondsFromPrevious < providers.TimeProvider.CurrentTime() - history.RecentEndTime;
}

}  // namespace Quenvale::GameCore::Features::Offers
