/*
 * Reads and writes a clan with its members and badges, and keeps the values that depend on the
 * member list up to date. Users is sorted by SortByScore after reading and after adding, since
 * GetUserPlace takes the position as the place. People who ask to join are in the same list with
 * ClanRole::None, so members and join requests are counted apart. ClanEdit holds a separate copy
 * of the settings that an admin can change.
 */
#include "clans/service/clanserver/Clan.h"

#include <algorithm>
#include <cmath>

#include "clans/service/members/ClanAnswers.h"

namespace Quenvale::Clans {
namespace {

// Stable, so that members who compare as equal keep their order and their places don't jump.
void SortUsers(ClanUserList& users) {
  std::ranges::stable_sort(users, [](const auto& x, const auto& y) { return SortByScore(*x, *y); });
}

// Returns an iterator because callers need the position or erase the entry. It is no longer valid
// once Users changes. Entries must not be null.
auto FindUser(const ClanUserList& users, std::string_view id) {
  return std::ranges::find(users, id, [](const auto& user) -> std::string_view { return user->Id; });
}

struct SentBadge {
  std::string id;
  std::int32_t level = 0;

  void Describe(Engine::Fields& field) {
    field("badge_id", id);
    field("level", level);
  }
};

// Writes an empty member list, too: without one, the game would keep the old members.
void WriteWithMembers(Engine::Fields& field, const Clan& clan) {
  // Clan::Describe leaves out "clan_members" when there are none, so the empty array is added
  // here.
  Engine::Json record = Engine::ToJson(clan);
  if (clan.Users.empty()) record.Set("clan_members", Engine::Json::Array());
  field("clan", record);
}

}  // namespace

void ViewedClan::Describe(Engine::Fields& field) {
  std::vector<SentBadge> badges;
  if (Record) {
    for (const auto& badge : Record->Badges) badges.push_back({badge.Id(), badge.Level()});
  }
  // Writing needs a Record; only reading copes without one.
  field.IsReading() ? field("clan", Record) : WriteWithMembers(field, *Record);
  field("badges", badges);
  if (!field.IsReading() || !Record) return;
  // The list is built anew, so reading into the same clan twice doesn't double its badges.
  Record->Badges.clear();
  for (const auto& [id, level] : badges) {
    // Level 0 means that the clan doesn't have the badge: levels 2, 0 and 1 leave two badges.
    if (level != 0) Record->Badges.emplace_back(id, level);
  }
}

void Clan::Describe(Engine::Fields& field) {
  // The flag travels as a number: 0 or 1 when written, and anything but 0 counts as deleted when
  // read.
  std::int32_t deleted = !field.IsReading() && IsDeleted ? 1 : 0;
  field("id", Id);
  field("title", Title);
  field("description", Description);
  field("amount_users", Amount);
  field("max_users", Capacity);
  field("is_public", IsPublic);
  field("score", Score);
  field("place", WorldPlace);
  field("old_place", OldPlace);
  field("local_place", LocalPlace);
  field("created", CreateUtcDate);
  field("join_requirement", JoinRequirement);
  field("country", Country);
  field("tag", Tag);
  field("is_deleted", deleted);
  GameCore::Icon::Describe(field, "icon", Icon);

  if (!field.IsReading()) {
    // Without members the clan is taken as a mere summary, and its perks are left out as well.
    const bool isWhole = !Users.empty();
    if (isWhole) field("clan_members", Users);
    if (isWhole) field("perks", Perks);
    return;
  }
  IsDeleted = deleted != 0;
  // Read as raw JSON first, to tell a missing list from an empty one. If it is missing, Users and
  // the number of join requests stay as they are.
  Engine::Json members;
  field("clan_members", members);
  if (!members.IsNothing()) {
    ReadAgain(Users, members);
    SortUsers(Users);
    RecalculateJoinRequests();
  }
  field("perks", Perks);
  // Comes last, so that listeners find all fields updated. OnJoinRequestsCountChanged may have
  // been raised before the perks were read.
  OnUpdated.Raise();
}

std::shared_ptr<ClanUser> Clan::GetUser(std::string_view userId) const {
  const auto found = FindUser(Users, userId);
  return found == Users.end() ? nullptr : *found;
}

ClanRole Clan::GetUserClanRole(std::string_view userId) const {
  const auto user = GetUser(userId);
  return user ? user->Role : ClanRole::None;
}

std::int32_t Clan::GetUserPlace(std::string_view userId) const {
  const auto found = FindUser(Users, userId);
  return found == Users.end() ? -1 : static_cast<std::int32_t>(found - Users.begin()) + 1;
}

void Clan::AddClanUser(const std::shared_ptr<ClanUser>& user) {
  if (!user || user->ClanId != Id) return;
  // Replaces an older entry of the same user, who would otherwise be listed and counted twice.
  std::erase_if(Users, [&](const auto& other) { return other->Id == user->Id; });
  Users.push_back(user);
  SortUsers(Users);
  CountUsersAgain();
}

void Clan::RemoveUser(std::string_view playerId) {
  const auto found = FindUser(Users, playerId);
  if (found == Users.end()) return;
  // No sorting is needed, as erasing keeps the order of the rest.
  Users.erase(found);
  CountUsersAgain();
}

void Clan::CountUsersAgain() {
  Amount = static_cast<std::int32_t>(
      std::ranges::count_if(Users, [](const auto& user) { return ClanRoleUtils::IsClanMember(user->Role); }));
  RecalculateJoinRequests();
}

void Clan::RecalculateJoinRequests() {
  const auto count = static_cast<std::int32_t>(
      std::ranges::count(Users, ClanRole::None, [](const auto& user) { return user->Role; }));
  // Listeners hear only of real changes, however often the list is read.
  if (count == JoinRequests) return;
  JoinRequests = count;
  OnJoinRequestsCountChanged.Raise();
}

void Clan::UpdateScore(const UpdateScoreAnswer& answer) {
  if (answer.scoreUpdated) Score = answer.clanScore;
}

ClanEdit ClanEdit::Of(std::string adminId, const Clan& clan) {
  const ClanEdit edit{.adminId = std::move(adminId),
                      .Title = clan.Title,
                      .Description = clan.Description,
                      .Icon = clan.Icon ? clan.Icon : GameCore::Icon::CreateDefaultIcon(),
                      .Country = clan.Country,
                      .JoinRequirement = clan.JoinRequirement,
                      .IsPublic = clan.IsPublic};
  // Up to here the edit shares its icon with the clan. Without the clone, changing the edit's icon
  // would change the clan's, too.
  return edit.Clone();
}

ClanEdit ClanEdit::Clone() const {
  ClanEdit copy = *this;
  if (Icon) copy.Icon = Icon->Clone();
  return copy;
}

// Compares only what can be edited, so adminId doesn't count. Requirements of 100 and 100.0005 are
// equal, 100 and 100.01 are not.
bool ClanEdit::Equals(const ClanEdit& one, const ClanEdit& other) {
  return one.Title == other.Title && one.Description == other.Description &&
         GameCore::Icon::Equals(one.Icon.get(), other.Icon.get()) && one.Country == other.Country &&
         std::abs(one.JoinRequirement - other.JoinRequirement) <= 0.001 && one.IsPublic == other.IsPublic;
}

}  // namespace Quenvale::Clans
