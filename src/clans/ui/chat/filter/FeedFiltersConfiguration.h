#pragma once

#include <string>
#include <vector>

#include "clans/ui/chat/filter/TimelineFilters.h"

namespace Quenvale::Clans {

// A choice's text, whose "{0}", "{1}" ... other texts fill. All of them are keys.
struct FilterOptionsData {
  std::string optionString;
  std::vector<std::string> additionalOptionStrings;

  std::string Text() const;
  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, optionString, additionalOptionStrings); }
};

// What the player can choose about one type of entries.
struct FilterData {
  ClanChatFeedItemType feedItemType{};
  Engine::Settings<BaseTimelineFilterHandler> filterChecker;
  std::vector<FilterOptionsData> options;  // by their number; two of them are one box to tick
  bool isLocal = false;                    // the server sends them all the same
  std::string savingKey;                   // of the choice, in the preferences

  BaseTimelineFilter& Filter() const { return filterChecker->Filter(); }
  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, feedItemType, filterChecker, options, isLocal, savingKey);
  }
};

// The filters of the clan's chat. Without any, it has no button for them.
class FeedFiltersConfiguration final : public Engine::SettingsObject {
 public:
  const std::vector<FilterData>& FiltersData() const { return filtersData; }
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, filtersData); }

 private:
  std::vector<FilterData> filtersData;
};

}  // namespace Quenvale::Clans
