#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "clans/service/feed/ClanChatFeed.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "libs/text/DateUtils.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// The chat of all players is stored as the feed of a clan with this id.
inline constexpr const char* kWorldChat = "0";

inline constexpr int kFeedPageLength = 20;
inline constexpr std::int64_t kFeedMemory =
    std::int64_t{GameCore::DateUtils::DaysInMonth} * GameCore::DateUtils::SecondsInDay;
std::int64_t FirstOfFeedPage(int page);

// A new entry for a clan's feed: a message or an event.
struct FeedEntry {
  using Type = Clans::ClanChatFeedItemType;

  std::string clanId;
  Type type;
  std::string playerId;                        // the writer, or the player whom it is about
  std::string actorId = {};                    // the moderator who did this to him, if any
  Engine::Json info = Engine::Json::Object();  // the rest, see ClanChatFeedInfo and GlobalChatFeedInfo
  Engine::Json answered = {};                  // the id of the quoted message
};

// An entry for the chat of all players. The numbers of its types mean something else in a clan's feed.
FeedEntry WorldEntry(Clans::GlobalChatFeedItemType type, const std::string& playerId,
                     const std::string& country, const std::string& message);

// Returns the entry's id.
std::int64_t Write(const Request& request, const FeedEntry& entry);
struct DatedEntry {
  std::int64_t time;
  FeedEntry entry;
};
// Entries about new leaders at each midnight since the last call. The caller has to write them.
std::vector<DatedEntry> TakeNewLeaders(const Request& request, const std::string& clanId);
// Deletes entries that are older than kFeedMemory, except for the pinned one.
void ForgetOldEntries(const Request& request, const std::string& clanId);
// Refuses the request if the text is empty, too long, or has too many lines.
void CheckMessage(const std::string& text);

}  // namespace Quenvale::HomeServer
