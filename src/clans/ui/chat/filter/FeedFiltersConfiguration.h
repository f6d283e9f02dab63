#pragma once

#include <string>
#include <vector>

#include "clans/ui/chat/filter/TimelineFilters.h"

namespace Quenvale::Clans {

// The text of a choice, and the texts that replace "{0}", "{1}" ... in it. All of them are keys.
struct FilterOptionsData {
  std::string optionString;
  std::vector<std::string> additionalOptionStrings;

  std::string Text() const;
  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, optionString, additionalOptionStrings); }
};

// A filter for one type of chat entries.
struct FilterData {
  ClanChatFeedItemType feedItemType{};
  Engine::Settings<BaseTimelineFilterHandler> filterChecker;
  std::vector<FilterOptionsData> options;  // the index is the filter's status; two options make one checkbox
  bool isLocal = false;                    // filtered by the game, not by the server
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
