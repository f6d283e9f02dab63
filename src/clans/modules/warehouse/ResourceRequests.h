#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "data/Fields.h"

// What clan mates ask each other for, and give.
namespace Quenvale::Clans {

struct WarehouseConfig {
  // Times are in seconds.
  std::int64_t blockRequestInterval = 0;          // after a request, until the next one
  double resourceRequestCommonMultiplier = 0;     // the share of a request that one player can give in all
  double resourceRequestRewardCPSMultiplier = 0;  // a gift earns what the donor's coins bring in that time
  std::int32_t resourceDonationMaxCount = 0;      // gifts of one player to one request
  std::int64_t donateInfoLifeTime = 0;            // that his last gift to a request is remembered
  std::int64_t incomeDonationOldTime = 0;         // until a gift is no news any more
  std::int64_t incomeDonationForgetTime = 0;      // until one that nobody takes is gone
  std::int64_t invalidateInterval = 0;            // between two questions to the server

  // How much one gift to a request of that size is.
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
  std::int64_t grabTime = 0;  // when it came to this device, in Unix seconds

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

// The player's open requests, those whose gifts he may not have yet, and how often he has given to others.
struct CheckedResources {
  std::vector<ClanResourceRequest> Requests;
  std::map<std::string, std::int32_t> Given;  // by the request's id
  bool IsThere = false;

  bool IsComplete() const { return IsThere; }
  void Describe(Engine::Fields& field);
};

// What a gift has made of the request.
struct ResourceTransition {
  std::string requestId;
  double resourceCollected = 0;
  std::int32_t transitionPart = 0;  // how often this donor has given to it by now

  void Describe(Engine::Fields& field) {
    field("resource_collected", resourceCollected);
    field("part", transitionPart);
  }
};

}  // namespace Quenvale::Clans
