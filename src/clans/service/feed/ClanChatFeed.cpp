#include "clans/service/feed/ClanChatFeed.h"

#include "clans/modules/warehouse/ResourceRequests.h"

namespace Quenvale::Clans {

void ClanChatFeedInfo::ApplyTransition(const ResourceTransition& transition) {
  if (transition.requestId == requestId) CurrentValue = transition.resourceCollected;
}

void ClanChatFeedInfo::Describe(Engine::Fields& field) {
  field("message", message);
  field("admin_id", moderatorId);
  field("mentioned_player_id", mentionedPlayerId);
  field("mentioned_message_id", mentionedMessageId);
  field("mentioned_message", mentionedMessage);
  field("request_id", requestId);
  field("resource_type", resourceType);
  field("resource_id", resourceId);
  field("value", value);
  field("cur_value", CurrentValue);
  field("place", place);
  field("days_remain", daysRemain);
  field("player_top", playerScores);
  field("sticker_id", stickerId);
  field("perk_id", perkId);
  field("points", availablePoints);
  field("level", perkLevel);
  field("badge_id", badgeId);
  if (field.IsReading() || badgeLevel != 0) field("level", badgeLevel);
}

void ClanChatFeedItem::Describe(Engine::Fields& field) {
  FeedItem::Describe(field);
  field("info", info);
}

void ClanChatFeed::Describe(Engine::Fields& field) {
  field("timeline", FeedItems);
  RemoveItem(nullptr);
  field("sticked", PinnedItem);
  field("filtered_count", NewMessages);
}

}  // namespace Quenvale::Clans
