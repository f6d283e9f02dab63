#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "data/Fields.h"
#include "shelf/offers/catalogue/OfferTypes.h"

namespace Quenvale::GameCore::Features::Offers {

// An offer that runs. Its times are seconds since the game's first launch.
class OfferActivation {
 public:
  OfferActivation() = default;
  OfferActivation(std::string id, OfferUserType userType, std::int64_t startTime, bool durationOn,
                  std::int64_t duration)
      : Id(std::move(id)),
        StartTime(startTime),
        DurationOn(durationOn),
        Duration(duration),
        UserType(userType) {}

  std::string Id;  // the offer's
  std::int64_t StartTime = 0;
  bool DurationOn = false;  // the offer runs out
  std::int64_t Duration = 0;
  OfferUserType UserType = OfferUserType::Default;  // the player's type when the offer started
  std::int32_t ViewCount = 0;                       // only the game raises it

  std::int64_t EndTime() const { return StartTime + Duration; }
  void IncrementViewCount() { ++ViewCount; }

  void Describe(Engine::Fields& field);
};

// What has happened with an offer so far. Stays when the offer leaves the catalogue.
class OfferActivationHistory {
 public:
  OfferActivationHistory() = default;
  explicit OfferActivationHistory(std::string id) : Id(std::move(id)) {}

  std::string Id;  // the offer's
  std::int32_t ActivationCount = 0;
  std::int32_t ViewCount = 0;
  std::int32_t PurchaseCount = 0;
  std::int64_t RecentEndTime = 0;  // when it last ended

  void IncrementActivationCount() { ++ActivationCount; }
  void IncrementViewCount() { ++ViewCount; }
  void IncrementPurchaseCount() { ++PurchaseCount; }

  void Describe(Engine::Fields& field);
};

// Shared, since handlers may end an offer while others still look at it.
using OfferActivations = std::vector<std::shared_ptr<OfferActivation>>;
using OfferActivationHistories = std::vector<std::shared_ptr<OfferActivationHistory>>;

// The saved state: the running offers, and the history of all that ever started.
class OfferStorageState {
 public:
  std::int32_t Version = 0;  // 0: new, or older than the first version

  const OfferActivations& Activations() const { return activations; }
  const OfferActivationHistories& ActivationHistories() const { return histories; }
  // Null if none has this id.
  std::shared_ptr<OfferActivation> GetActivationById(const std::string& id) const;
  std::shared_ptr<OfferActivationHistory> GetHistoryById(const std::string& id) const;

  OfferActivationHistory& EnsureHistoryExistence(const std::string& id);
  // Throws if the offer runs already.
  void AddActivation(std::shared_ptr<OfferActivation> activation);
  void AddView(const OfferActivation& activation);

  // The three ends of an offer.
  void PurchaseOffer(const OfferActivation& activation, std::int64_t currentTime);
  void ExpireOffer(const OfferActivation& activation, std::int64_t currentTime) {
    End(activation, currentTime);
  }
  void StopOffer(const OfferActivation& activation, std::int64_t currentTime) {
    End(activation, currentTime);
  }

  void Describe(Engine::Fields& field);

 private:
  OfferActivationHistory& End(const OfferActivation& activation, std::int64_t currentTime);

  OfferActivations activations;
  OfferActivationHistories histories;
};

}  // namespace Quenvale::GameCore::Features::Offers
