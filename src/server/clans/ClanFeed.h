#pragma once

#include <string>

#include "clans/service/feed/ClanChatFeed.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {

// What stands in the feed of a clan, from the time of the request on.
struct FeedEntry {
  std::string clanId;
  Clans::ClanChatFeedItemType type;
  std::string playerId;                      // who wrote it, or whom it is about
  std::string actorId = {};                  // who has done that to him
  Engine::Json info = Engine::Json::Object();  // as ClanChatFeedInfo reads it
  Engine::Json answered = {};                // the id of the message that it quotes
};

void Write(const Request& request, const FeedEntry& entry);

}  // namespace Quenvale::HomeServer
