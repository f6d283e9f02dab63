#include "clans/service/clanserver/Clan.h"

#include <algorithm>

namespace Quenvale::Clans {

void Clan::Describe(Engine::Fields& field) {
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
    if (!Users.empty()) field("clan_members", Users);
    return;
  }
  IsDeleted = deleted != 0;
  Engine::Json members;
  field("clan_members", members);
  if (members.IsNothing()) return;
  ReadAgain(Users, members);
  std::ranges::stable_sort(Users, [](const auto& x, const auto& y) { return SortByScore(*x, *y); });
}

}  // namespace Quenvale::Clans
