#pragma once

#include <cstdint>
#include <string>

#include "clans/service/members/ClanUser.h"
#include "server/Request.h"

// Who is in which clan. What changes it comes through here, since the clan's scores and its size follow.
//
// The residents live through the past as players do: with a request of that time,
//   const Request then(request.call, time, request.database, request.setup);
namespace Quenvale::HomeServer {

inline constexpr int kClanCapacity = 30;

// A player has one clan, or has asked one: then his role is None.
struct Membership {
  std::string playerId;
  std::string clanId;  // empty: neither
  Clans::ClanRole role = Clans::ClanRole::None;

  bool IsMember() const { return Clans::ClanRoleUtils::IsClanMember(role); }
  bool IsModerator() const { return Clans::ClanRoleUtils::IsModerator(role); }
  bool IsAdministrator() const { return Clans::ClanRoleUtils::IsAdministrator(role); }
  bool HasAsked() const { return !clanId.empty() && !IsMember(); }
};

Membership MembershipOf(const Request& request, const std::string& playerId);

// Refuses when the clan is full.
void CheckForPlace(const Request& request, const std::string& clanId);

void SetMembership(const Request& request, const Membership& membership);
// He has been a member, and learns what has become of that. Who has only asked stands as before he did.
void EndMembership(const Request& request, const Membership& membership, Clans::UserStatus how,
                   const std::string& endedBy = {});

}  // namespace Quenvale::HomeServer
