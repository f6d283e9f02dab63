#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "clans/modules/warehouse/ResourceRequests.h"
#include "clans/service/clanserver/CommandParts.h"

namespace Quenvale::Clans::Commands {

struct RequestResource {
  static constexpr std::string_view kName = "clan-user/request-resource";
  static constexpr std::string_view kAnswer = "requested";
  using Answer = bool;

  std::string PlayerId;
  std::int32_t ResourceType = 0;
  std::int64_t ResourceId = 0;
  double Value = 0;

  std::string_view Problem() const { return NeedsAll({PlayerId}); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("resource_type", ResourceType);
    field("resource_id", ResourceId);
    field("value", Value);
  }
};

// Gives a resource to a clan mate. Part counts the player's gifts to this request, from 1, so that a
// repetition after a lost answer gives nothing twice.
struct SendResource {
  static constexpr std::string_view kName = "clan-user/give-resource";
  using Answer = ResourceTransition;

  std::string PlayerId;
  std::string RequestId;
  std::int32_t ResourceType = 0;
  std::int64_t ResourceId = 0;
  double Value = 0;
  std::int32_t Part = 0;

  std::string_view Problem() const { return NeedsAll({PlayerId, RequestId}); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId + RequestId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("resource_type", ResourceType);
    field("resource_id", ResourceId);
    field("request_id", RequestId);
    field("value", Value);
    if (field.IsReading() || Part > 0) field("part", Part);
  }
};

struct CheckResources {
  static constexpr std::string_view kName = "clan-user/check-resource";
  using Answer = CheckedResources;

  std::string PlayerId;

  std::string_view Problem() const { return NeedsAll({PlayerId}); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) { field("player_id", PlayerId); }
};

// Tells the server that the game fetches these gifts.
struct GrabIncomingDonations {
  static constexpr std::string_view kName = "clan-user/grab-resources";
  static constexpr std::string_view kAnswer = "grabbed";
  using Answer = bool;

  std::string PlayerId;
  std::vector<std::string> DonationIds;

  std::string_view Problem() const { return NeedsAll({PlayerId}); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("donations", DonationIds);
  }
};

}  // namespace Quenvale::Clans::Commands
