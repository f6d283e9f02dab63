#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "data/Fields.h"

// Resources that clan mates ask for and give each other.
namespace Quenvale::Clans {

struct WarehouseConfig {
  // Times are in seconds.
  std::int64_t blockRequestInterval = 0;          // between two requests of the player
  double resourceRequestCommonMultiplier = 0;     // the share of a request that one player can give in total
  double resourceRequestRewardCPSMultiplier = 0;  // a gift earns this many times the donor's coins per second
  std::int32_t resourceDonationMaxCount = 0;      // gifts of one player to one request
  std::int64_t donateInfoLifeTime = 0;            // how long gifts to others are remembered
  std::int64_t incomeDonationOldTime = 0;         // until a gift is no longer shown as new
  std::int64_t incomeDonationForgetTime = 0;      // until a gift that the player doesn't take is deleted
  std::int64_t invalidateInterval = 0;            // between two requests to the server

  // The size of one gift to a request for this amount.
  double GiftFor(double requested) const {
    const double gifts = std::max(resourceDonationMaxCount, 1);
    return std::max(std::floor(requested * resourceRequestCommonMultiplier / gifts), 1.0);
  }

  void Describe(Engine::Fields& field);
};

// What a clan mate has given to the player.
struct IncomingDonation {
  std::string id;
  std::string playerId;  // the donor's
  double value = 0;
  std::int32_t resourceType = 0;
  std::int64_t resourceId = 0;
  std::int64_t grabTime = 0;  // when the gift came to this device, in Unix seconds

  void Describe(Engine::Fields& field);
};

struct ClanResourceRequest {
  std::string id;
  std::string requestId;
  std::string requesterId;
  std::string clanId;
  std::int64_t resourceId = 0;
  double currentValue = 0;
  double value = 0;
  std::int64_t expireDate = 0;
  std::vector<IncomingDonation> donations;

  void Describe(Engine::Fields& field);
};

// The player's requests that are open or whose gifts may not have arrived yet, and his gifts to others.
struct CheckedResources {
  std::vector<ClanResourceRequest> Requests;
  std::map<std::string, std::int32_t> Given;  // number of gifts, by the request's id
  bool IsThere = false;

  bool IsComplete() const { return IsThere; }
  void Describe(Engine::Fields& field);
};

// The state of a request after a gift.
struct ResourceTransition {
  std::string requestId;
  double resourceCollected = 0;
  std::int32_t transitionPart = 0;  // how often this donor has given to the request

  void Describe(Engine::Fields& field) {
    field("resource_collected", resourceCollected);
    field("part", transitionPart);
  }
};

}  // namespace Quenvale::Clans
