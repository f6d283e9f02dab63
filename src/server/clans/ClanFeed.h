#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "clans/service/feed/ClanChatFeed.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "libs/text/DateUtils.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// The chat of all players stands among the feeds of the clans, so that the ids grow over all of them
// together.
inline constexpr const char* kWorldChat = "0";

inline constexpr int kFeedPageLength = 20;
inline constexpr std::int64_t kFeedMemory =
    std::int64_t{GameCore::DateUtils::DaysInMonth} * GameCore::DateUtils::SecondsInDay;
std::int64_t FirstOfFeedPage(int page);

// What happens in a clan now, or is written there.
struct FeedEntry {
  using Type = Clans::ClanChatFeedItemType;

  std::string clanId;
  Type type;
  std::string playerId;                        // who wrote it, or whom it is about
  std::string actorId = {};                    // who has done that to him
  Engine::Json info = Engine::Json::Object();  // the rest, as ClanChatFeedInfo reads it
  Engine::Json answered = {};                  // the id of the message that this one quotes
};

// One for the chat of all players. Its types have numbers that mean something else in a clan.
FeedEntry WorldEntry(Clans::GlobalChatFeedItemType type, const std::string& playerId,
                     const std::string& country, const std::string& message);

// Gives the entry's id.
std::int64_t Write(const Request& request, const FeedEntry& entry);
struct DatedEntry {
  std::int64_t time;
  FeedEntry entry;
};
// Who has come to the highest score in the clan since this was last asked. They are still to be written.
std::vector<DatedEntry> TakeNewLeaders(const Request& request, const std::string& clanId);
// Those that are older than that, unless they are pinned.
void ForgetOldEntries(const Request& request, const std::string& clanId);
// Refuses what is empty or too long.
void CheckMessage(const std::string& text);

}  // namespace Quenvale::HomeServer
