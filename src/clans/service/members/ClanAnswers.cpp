/*
 * Maps the clan server's answers to their field names, and finds a player's clan through an index
 * into the list of clans.
 */
#include "clans/service/members/ClanAnswers.h"

namespace Quenvale::Clans {

void PlayerMainInfo::Describe(Engine::Fields& field) {
  field("last_entry", lastEntry);
  field("unread", unread);
  field("unread_chat_count", globalChatUnread);
  field("amount_donations", donationsAmount);
  field("top", clanTop);
  field("next_battle_time", nextBattleTime);
  field("have_battle", haveBattle);
  field("events", events);
  field("given_resources", givenResources);
  field("perks", activePerks);
}

void ClanData::Describe(Engine::Fields& field) {
  field("clan_id", id);
  field("title", title);
  GameCore::Icon::Describe(field, "icon", icon);
}

// A new answer replaces all older data.
void PlayersClanDataUnion::Describe(Engine::Fields& field) {
  // The same function also serves writing, where a reset would wipe the data before it is written.
  if (field.IsReading()) Reset();
  field("clans", clansData);
  field("relations", indexByPlayerId);
}

const ClanData* PlayersClanDataUnion::GetClanDataByPlayerId(const std::string& playerId) const {
  const auto found = indexByPlayerId.find(playerId);
  if (found == indexByPlayerId.end()) return nullptr;
  const auto index = static_cast<std::size_t>(found->second);  // a negative index becomes too large
  // With two clans, index 1 gives the second one, while 2 and -1 both give null. The pointer is
  // valid until clansData changes.
  return index < clansData.size() ? &clansData[index] : nullptr;
}

}  // namespace Quenvale::Clans
