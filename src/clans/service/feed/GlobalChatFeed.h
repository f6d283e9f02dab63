#pragma once

#include <cstdint>
#include <string>

#include "clans/service/feed/Feed.h"
#include "data/Fields.h"

namespace Quenvale::Clans {

enum class GlobalChatFeedItemType : std::int32_t {
  GlobalMessage = 301,  // of a player
  ClanMessage = 302,    // a clan looks for members
};

// A player's message only has a text, a clan's has all fields.
struct GlobalChatFeedInfo {
  std::string message;
  std::int64_t clanId = -1;
  std::string clanTitle;
  std::string clanIcon;  // as JSON text, also in GlobalChatFeedItem
  std::string clanCountry;
  std::int32_t clanAmountUsers = -1;
  std::int32_t clanLocalPlace = -1;
  std::int64_t clanJoinRequirement = -1;

  void Describe(Engine::Fields& field);
};

struct GlobalChatFeedItem final : FeedItem<GlobalChatFeedItemType> {
  std::int64_t clanId = -1;  // the writer's clan; -1 if he is in no clan
  std::string clanTitle;
  std::string clanIcon;
  GlobalChatFeedInfo feedInfo;
  std::int32_t clanDeleted = 0;

  bool IsTextMessage() const override { return feedType == GlobalChatFeedItemType::GlobalMessage; }
  bool UserInClan() const { return clanId != -1; }
  bool ClanDeleted() const { return clanDeleted == 1; }

  void Describe(Engine::Fields& field);
};

// A page of the chat of all players.
struct GlobalChatFeed final : Feed<GlobalChatFeedItem> {
  void Describe(Engine::Fields& field) {
    field("messages", FeedItems);
    RemoveItem(nullptr);
  }
};

}  // namespace Quenvale::Clans
