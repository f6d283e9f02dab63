#pragma once

#include <memory>
#include <vector>

#include "clans/service/feed/Feed.h"

namespace Quenvale::Clans {

// Text messages that one player wrote in a row, the newest first. The newest entry may be of another type.
template <class T>
struct FeedGroup {
  using SharedItem = std::shared_ptr<FeedItem<T>>;
  static constexpr std::int64_t MaxDateDiff = 300;  // seconds from one message to the next

  std::vector<SharedItem> feedItems;

  bool TryAddItem(const SharedItem& item) {
    if (!feedItems.empty()) {
      const FeedItem<T>& last = *feedItems.back();
      const bool goesOn = item->IsTextMessage() && last.date - item->date <= MaxDateDiff &&
                          item->playerId == last.playerId;
      if (!goesOn) return false;
    }
    feedItems.push_back(item);
    return true;
  }

  // Continues the last group if possible.
  static void UpdateGroups(const std::vector<SharedItem>& newItems, std::vector<FeedGroup>& groups) {
    for (const SharedItem& item : newItems) {
      if (!groups.empty() && groups.back().TryAddItem(item)) continue;
      groups.push_back({{item}});
    }
  }
};

}  // namespace Quenvale::Clans
