/*
 * Puts the facts on which offers depend behind four small interfaces and gives a standard
 * implementation of each. OfferProviderCollection bundles the interfaces, so code that checks
 * offers needs to know neither the backend nor the clock. The helpers store no answers, so two
 * calls may give different ones.
 */
#pragma once

#include <cstdint>

#include "shelf/offers/catalogue/Offer.h"

namespace Quenvale::GameCore::Features {
namespace Backend {
// A declaration is enough here, since the helper holds only a reference.
class VORNFeature;
}
namespace Chronometer {
class ChronometerFeature;
}
}  // namespace Quenvale::GameCore::Features

// What an offer may depend on: who plays, on what, where and when.
namespace Quenvale::GameCore::Features::Offers {

class IOfferUserTypeProvider {
 public:
  virtual ~IOfferUserTypeProvider() = default;
  virtual OfferUserType CurrentPurchaserType() const = 0;
  virtual OfferUserType CurrentUserType() const = 0;  // chooses the OfferItem
};

class IPlatformTypeProvider {
 public:
  virtual ~IPlatformTypeProvider() = default;
  // May combine several platforms; an offer fits if its own platforms overlap with these.
  virtual OfferPlatformTypes CurrentPlatformTypes() const = 0;
};

class IRegionProvider {
 public:
  virtual ~IRegionProvider() = default;
  virtual OfferRegion CurrentRegion() const = 0;
};

// The two clocks start at different moments, so never subtract a time of one from a time of the
// other.
class ITimeProvider {
 public:
  virtual ~ITimeProvider() = default;
  virtual std::int64_t ActualTime() const = 0;   // Unix seconds
  virtual std::int64_t CurrentTime() const = 0;  // seconds since the first launch
  virtual std::int64_t CurrentDay() const = 0;   // whole days since the first launch
};

// Takes the type from the backend.
class OfferUserTypeHelper final : public IOfferUserTypeProvider {
 public:
  explicit OfferUserTypeHelper(const Backend::VORNFeature& backend) : backend(backend) {}
  OfferUserType CurrentPurchaserType() const override;
  // Here the purchaser type alone chooses what an offer sells; another provider may tell the two
  // types apart.
  OfferUserType CurrentUserType() const override { return CurrentPurchaserType(); }

 private:
  const Backend::VORNFeature& backend;
};

class PlatformTypeHelper final : public IPlatformTypeProvider {
 public:
  // With this helper, an offer whose platforms don't include Android can't start by itself, though
  // its fallback may.
  OfferPlatformTypes CurrentPlatformTypes() const override { return OfferPlatformTypes::Android; }
};

class RegionHelper final : public IRegionProvider {
 public:
  OfferRegion CurrentRegion() const override;
};

class TimeHelper final : public ITimeProvider {
 public:
  explicit TimeHelper(const Chronometer::ChronometerFeature& chronometer) : chronometer(chronometer) {}
  std::int64_t ActualTime() const override;
  std::int64_t CurrentTime() const override;
  std::int64_t CurrentDay() const override;

 private:
  const Chronometer::ChronometerFeature& chronometer;
};

// Holds only references, so the four providers must live longer than the collection.
struct OfferProviderCollection {
  const IOfferUserTypeProvider& UserTypeProvider;
  const IPlatformTypeProvider& PlatformProvider;
  const IRegionProvider& RegionProvider;
  const ITimeProvider& TimeProvider;
};

}  // namespace Quenvale::GameCore::Features::Offers
