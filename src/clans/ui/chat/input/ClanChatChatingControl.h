#pragma once

#include "clans/service/feed/ClanChatFeed.h"
#include "clans/ui/chat/input/ChatingControl.h"

namespace Quenvale::Clans {

// The input bar of the clan's chat.
class ClanChatChatingControl final : public ChatingControl<ClanChatFeedItemType> {};

}  // namespace Quenvale::Clans
