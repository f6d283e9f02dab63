#include "clans/service/feed/GlobalChatFeed.h"

namespace Quenvale::Clans {

void GlobalChatFeedInfo::Describe(Engine::Fields& field) {
  field("message", message);  // in a player's message
  field("text", message);     // in a clan's message, like the fields below
  field("clan_id", clanId);
  field("title", clanTitle);
  field("icon", clanIcon);
  field("country", clanCountry);
  field("amount_users", clanAmountUsers);
  field("local_place", clanLocalPlace);
  field("join_requirement", clanJoinRequirement);
}

void GlobalChatFeedItem::Describe(Engine::Fields& field) {
  FeedItem::Describe(field);
  field("clan_id", clanId);
  field("clan_title", clanTitle);
  field("clan_icon", clanIcon);
  field("message", feedInfo);
  field("clan_deleted", clanDeleted);
}

}  // namespace Quenvale::Clans
