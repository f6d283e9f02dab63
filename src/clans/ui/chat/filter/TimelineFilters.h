#pragma once

#include <cstdint>
#include <memory>

#include "clans/service/feed/ClanChatFeed.h"
#include "data/Settings.h"

namespace Quenvale::Clans {

class ClanCore;
struct FilterData;

// Which entries of one type the player sees. Saves and the server know these by their numbers.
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
  // Something is left out: the server has to know, or who counts the entries.
  virtual bool NeedsToEnableFilteredMessagesCountNotify() const { return NeedsToBeFiltered(); }
  virtual bool NeedsToBeFiltered() const = 0;
  // Whether the entry is left out.
  virtual bool CheckFeedItem(const ClanChatFeedItem& feedItem, const FilterData& data) const = 0;

 protected:
  const ClanCore* core = nullptr;
};

// All of them or none.
class BasicTimelineFilter final : public BaseTimelineFilter {
 public:
  std::int32_t Status() const override { return static_cast<std::int32_t>(filterStatus); }
  void SetStatus(std::int32_t status) override { filterStatus = static_cast<BasicFilterEnum>(status); }
  bool NeedsToBeFiltered() const override { return filterStatus == BasicFilterEnum::Hide; }
  bool CheckFeedItem(const ClanChatFeedItem& feedItem, const FilterData& data) const override;

 private:
  BasicFilterEnum filterStatus = BasicFilterEnum::Hide;
};

// Or those alone that are about the player.
class ExtendedTimelineFilter final : public BaseTimelineFilter {
 public:
  std::int32_t Status() const override { return static_cast<std::int32_t>(filterStatus); }
  void SetStatus(std::int32_t status) override { filterStatus = static_cast<ExtendedFilterEnum>(status); }
  bool NeedsToBeFiltered() const override { return filterStatus != ExtendedFilterEnum::ShowAll; }
  bool CheckFeedItem(const ClanChatFeedItem& feedItem, const FilterData& data) const override;

 private:
  ExtendedFilterEnum filterStatus = ExtendedFilterEnum::Hide;
};

// Holds a filter as long as the program runs, so that every screen goes by the same.
class BaseTimelineFilterHandler : public Engine::SettingsObject {
 public:
  virtual std::int32_t DefaultFilterStatus() const { return 0; }
  virtual void Inject(const ClanCore& core) = 0;
  BaseTimelineFilter& Filter() const { return *filter; }  // once it was given the core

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
