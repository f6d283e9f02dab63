#pragma once

#include <string>

#include "clans/service/members/ClanUser.h"
#include "server/Request.h"

// Who is in which clan. All that changes it comes through here, since the clan's size and scores follow.
//
// Residents live through the past as players do, with a request of that time:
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
  bool IsApplicant() const { return !clanId.empty() && !IsMember(); }
};

Membership MembershipOf(const Request& request, const std::string& playerId);

// He comes to that clan, or asks it, from now on.
void Enter(const Request& request, const Membership& membership);
void SetRole(const Request& request, const Membership& member, Clans::ClanRole role);

// The player learns what has become of his membership. Who has only asked stands as before he did.
void Leave(const Request& request, const Membership& member, Clans::UserStatus how,
           const std::string& sentAwayBy = {});
// With its administrator all others leave.
void Disband(const Request& request, const Membership& administrator);

bool HasPlace(const Request& request, const std::string& clanId);
// Refuses if the clan is full.
void CheckForPlace(const Request& request, const std::string& clanId);

}  // namespace Quenvale::HomeServer
