#include "clans/ui/chat/filter/TimelineFilters.h"

#include "clans/service/core/ClanCore.h"
#include "clans/ui/chat/filter/FeedFiltersConfiguration.h"

namespace Quenvale::Clans {
namespace {

const Engine::SettingsType<BasicFilterHandler> basicFilterHandlerType;
const Engine::SettingsType<ExtendedFilterHandler> extendedFilterHandlerType;

}  // namespace

bool BasicTimelineFilter::CheckFeedItem(const ClanChatFeedItem& feedItem, const FilterData& data) const {
  return NeedsToBeFiltered() && feedItem.feedType == data.feedItemType;
}

bool ExtendedTimelineFilter::CheckFeedItem(const ClanChatFeedItem& feedItem, const FilterData& data) const {
  if (!NeedsToBeFiltered() || feedItem.feedType != data.feedItemType) return false;
  return filterStatus == ExtendedFilterEnum::Hide || feedItem.playerId != core->State().Game()->PlayerId();
}

}  // namespace Quenvale::Clans
