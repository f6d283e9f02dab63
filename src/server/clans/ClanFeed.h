#pragma once

#include <string>

#include "clans/service/feed/ClanChatFeed.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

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

// Gives the entry's id.
std::int64_t Write(const Request& request, const FeedEntry& entry);

}  // namespace Quenvale::HomeServer
