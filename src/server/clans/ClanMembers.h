#pragma once

#include <string>

#include "clans/service/members/ClanUser.h"
#include "server/Request.h"

// Memberships in clans. Change them only with these functions, which also update the clans' sizes and scores.
//
// If a resident did something earlier, pass a request with that time:
//   const Request then(request.call, time, request.database, request.setup);
namespace Quenvale::HomeServer {

inline constexpr int kClanCapacity = 30;

// The clan that a player is in, or has asked to join: then his role is None.
struct Membership {
  std::string playerId;
  std::string clanId;  // empty if there is none
  Clans::ClanRole role = Clans::ClanRole::None;

  bool IsMember() const { return Clans::ClanRoleUtils::IsClanMember(role); }
  bool IsModerator() const { return Clans::ClanRoleUtils::IsModerator(role); }
  bool IsAdministrator() const { return Clans::ClanRoleUtils::IsAdministrator(role); }
  bool IsApplicant() const { return !clanId.empty() && !IsMember(); }
};

Membership MembershipOf(const Request& request, const std::string& playerId);

// Lets the player join the clan, or ask to join it if his role is None.
void Enter(const Request& request, const Membership& membership);
void SetRole(const Request& request, const Membership& member, Clans::ClanRole role);

// Also deletes an applicant's request. Only former members are told `how` they left.
void Leave(const Request& request, const Membership& member, Clans::UserStatus how,
           const std::string& sentAwayBy = {});
// All members and applicants leave the administrator's clan, which is marked as deleted.
void Disband(const Request& request, const Membership& administrator);

bool HasPlace(const Request& request, const std::string& clanId);
// Refuses the request if the clan is full.
void CheckForPlace(const Request& request, const std::string& clanId);

}  // namespace Quenvale::HomeServer
