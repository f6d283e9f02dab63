#pragma once

#include <cstdint>
#include <memory>

#include "clans/service/feed/ClanChatFeed.h"
#include "data/Settings.h"

namespace Quenvale::Clans {

class ClanCore;
struct FilterData;

// Which entries of one type the player sees. The numbers are saved, and sent to the server.
enum class BasicFilterEnum : std::int32_t { Hide = 0, Show = 1 };
enum class ExtendedFilterEnum : std::int32_t { Hide = 0, ShowMyMessages = 1, ShowAll = 2 };
ENGINE_NAMES(BasicFilterEnum, Hide, Show)
ENGINE_NAMES(ExtendedFilterEnum, Hide, ShowMyMessages, ShowAll)

class BaseTimelineFilter {
 public:
  virtual ~BaseTimelineFilter() = default;

  void Inject(const ClanCore& newCore) { core = &newCore; }

  virtual std::int32_t Status() const = 0;
  virtual void SetStatus(std::int32_t status) = 0;
  // Both say whether the filter leaves anything out.
  virtual bool NeedsToEnableFilteredMessagesCountNotify() const { return NeedsToBeFiltered(); }
  virtual bool NeedsToBeFiltered() const = 0;
  // Whether the entry is left out.
  virtual bool CheckFeedItem(const ClanChatFeedItem& feedItem, const FilterData& data) const = 0;

 protected:
  const ClanCore* core = nullptr;
};

// Shows all entries of a type, or none.
class BasicTimelineFilter final : public BaseTimelineFilter {
 public:
  std::int32_t Status() const override { return static_cast<std::int32_t>(filterStatus); }
  void SetStatus(std::int32_t status) override { filterStatus = static_cast<BasicFilterEnum>(status); }
  bool NeedsToBeFiltered() const override { return filterStatus == BasicFilterEnum::Hide; }
  bool CheckFeedItem(const ClanChatFeedItem& feedItem, const FilterData& data) const override;

 private:
  BasicFilterEnum filterStatus = BasicFilterEnum::Hide;
};

// Shows all entries of a type, none, or only the player's own.
class ExtendedTimelineFilter final : public BaseTimelineFilter {
 public:
  std::int32_t Status() const override { return static_cast<std::int32_t>(filterStatus); }
  void SetStatus(std::int32_t status) override { filterStatus = static_cast<ExtendedFilterEnum>(status); }
  bool NeedsToBeFiltered() const override { return filterStatus != ExtendedFilterEnum::ShowAll; }
  bool CheckFeedItem(const ClanChatFeedItem& feedItem, const FilterData& data) const override;

 private:
  ExtendedFilterEnum filterStatus = ExtendedFilterEnum::Hide;
};

// Keeps a filter while the program runs, so that all screens share its status.
class BaseTimelineFilterHandler : public Engine::SettingsObject {
 public:
  virtual std::int32_t DefaultFilterStatus() const { return 0; }
  virtual void Inject(const ClanCore& core) = 0;
  BaseTimelineFilter& Filter() const { return *filter; }  // call Inject first

 protected:
  template <class T>
  void Prepare(const ClanCore& core) {
    if (!filter) filter = std::make_unique<T>();
    filter->Inject(core);
  }

 private:
  std::unique_ptr<BaseTimelineFilter> filter;
};

class BasicFilterHandler final : public BaseTimelineFilterHandler {
 public:
  std::int32_t DefaultFilterStatus() const override { return static_cast<std::int32_t>(defaultFilterStatus); }
  void Inject(const ClanCore& core) override { Prepare<BasicTimelineFilter>(core); }
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, defaultFilterStatus); }

 private:
  BasicFilterEnum defaultFilterStatus = BasicFilterEnum::Show;
};

class ExtendedFilterHandler final : public BaseTimelineFilterHandler {
 public:
  std::int32_t DefaultFilterStatus() const override { return static_cast<std::int32_t>(defaultFilterStatus); }
  void Inject(const ClanCore& core) override { Prepare<ExtendedTimelineFilter>(core); }
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, defaultFilterStatus); }

 private:
  ExtendedFilterEnum defaultFilterStatus = ExtendedFilterEnum::ShowAll;
};

}  // namespace Quenvale::Clans
