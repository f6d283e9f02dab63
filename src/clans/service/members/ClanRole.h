#pragma once

#include <algorithm>
#include <cstdint>

namespace Quenvale::Clans {

// The rank of a player in a clan. A player who only asks to join has the rank None.
enum class ClanRole : std::int32_t { None = 0, Member = 1, Moderator = 2, Administrator = 3 };

namespace ClanRoleUtils {

constexpr bool IsClanMember(ClanRole role) {
  return role > ClanRole::None;
}
constexpr bool IsModerator(ClanRole role) {
  return role > ClanRole::Member;
}
constexpr bool IsAdministrator(ClanRole role) {
  return role == ClanRole::Administrator;
}

// One step up or down. Nobody becomes administrator that way, and no member leaves.
constexpr ClanRole Promote(ClanRole role) {
  return role == ClanRole::None ? ClanRole::Member : ClanRole::Moderator;
}
constexpr ClanRole Demote(ClanRole role) {
  return role == ClanRole::Administrator ? ClanRole::Moderator : ClanRole::Member;
}

}  // namespace ClanRoleUtils
}  // namespace Quenvale::Clans
