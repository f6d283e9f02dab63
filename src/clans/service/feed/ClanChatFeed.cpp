#include "clans/service/feed/ClanChatFeed.h"

namespace Quenvale::Clans {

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
  field("level", badgeLevel);
}

void ClanChatFeedItem::Describe(Engine::Fields& field) {
  FeedItem::Describe(field);
  field("info", info);
}

void ClanChatFeed::Describe(Engine::Fields& field) {
  std::unique_ptr<ClanChatFeedItem> pinned;
  DescribeItems(field, "timeline");
  field("sticked", pinned);
  field("filtered_count", NewMessages);
  PinnedItem = std::move(pinned);
}

std::vector<std::pair<std::string, std::string>> ToFormFields(const std::vector<FeedFilter>& filters) {
  std::vector<std::pair<std::string, std::string>> fields;
  for (std::size_t i = 0; i < filters.size(); ++i) {
    const std::string filter = "filter[" + std::to_string(i) + "]";
    fields.emplace_back(filter + "[type]", std::to_string(static_cast<std::int32_t>(filters[i].ItemType)));
    fields.emplace_back(filter + "[state]", std::to_string(filters[i].Status));
  }
  return fields;
}

}  // namespace Quenvale::Clans
