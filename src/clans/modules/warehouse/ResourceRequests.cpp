#include "clans/modules/warehouse/ResourceRequests.h"

namespace Quenvale::Clans {
namespace {

constexpr Engine::Between kDate{0, 1e12};

}  // namespace

void WarehouseConfig::Describe(Engine::Fields& field) {
  constexpr Engine::Between kSeconds{0, 1e10};
  field("block_request_interval", blockRequestInterval, kSeconds);
  field("resource_request_common_multiplier", resourceRequestCommonMultiplier, Engine::AtLeast(0));
  field("resource_request_reward_cps_multiplier", resourceRequestRewardCPSMultiplier, Engine::AtLeast(0));
  field("resource_donation_max_count", resourceDonationMaxCount, Engine::AtLeast(1));
  field("max_donate_info_life_time", donateInfoLifeTime, kSeconds);
  field("income_donation_old_time", incomeDonationOldTime, kSeconds);
  field("income_donation_forget_time", incomeDonationForgetTime, kSeconds);
  field("invalidate_interval", invalidateInterval, kSeconds);
}

void IncomingDonation::Describe(Engine::Fields& field) {
  field("donation_id", id);
  field("player_id", playerId);
  field("value", value, Engine::AtLeast(0));
  field("resource_type", resourceType);
  field("resource_id", resourceId);
  field("grab_time", grabTime, kDate);
}

void ClanResourceRequest::Describe(Engine::Fields& field) {
  field("request_id", requestId);
  field("requester_id", requesterId);
  field("clan_id", clanId);
  field("resource_id", resourceId);
  field("cur_value", currentValue);
  field("value", value);
  field("expires_in", expireDate);
  field("donations", donations);
}

void CheckedResources::Describe(Engine::Fields& field) {
  Engine::Json byId = Engine::Json::Object();
  if (!field.IsReading()) {
    for (const auto& request : Requests) byId.Set(request.id, Engine::ToJson(request));
  }
  IsThere = field.Has("requests");
  field("requests", byId);
  field("given", Given);
  if (!field.IsReading()) return;
  Requests.clear();
  for (const auto& [id, record] : byId.Members()) {
    Engine::ReadTolerantly(record, Requests.emplace_back());
    Requests.back().id = id;
  }
}

}  // namespace Quenvale::Clans
