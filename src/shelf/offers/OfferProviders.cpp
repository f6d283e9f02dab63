/*
 * Answers questions about the player, the region and the time with the help of the backend, the
 * device and the game clock.
 */
#include "shelf/offers/OfferProviders.h"

#include "backend/VORNFeature.h"
#include "core/clock/ChronometerFeature.h"
#include "libs/platform/NativeUtils.h"
#include "libs/text/DateUtils.h"

namespace Quenvale::GameCore::Features::Offers {

OfferUserType OfferUserTypeHelper::CurrentPurchaserType() const {
  return OfferPurchaserTypeExtensions::ToOfferPurchaserType(backend.GetPurchaserType());
}

OfferRegion RegionHelper::CurrentRegion() const {
  return {NativeUtils::GetLocaleRegion()};
}

std::int64_t TimeHelper::ActualTime() const {
  return chronometer.ActualTime();
}

std::int64_t TimeHelper::CurrentTime() const {
  return chronometer.TotalTime();
}

// Days run from the moment of the first launch, not from midnight: 90000 seconds give day 1.
std::int64_t TimeHelper::CurrentDay() const {
  return DateUtils::SecondsToFullDays(static_cast<double>(CurrentTime()));
}

}  // namespace Quenvale::GameCore::Features::Offers
