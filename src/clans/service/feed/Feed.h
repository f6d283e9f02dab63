#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::Clans {

// One entry of a chat. Each chat has its own Type.
template <class Type>
struct FeedItem {
  std::int64_t id = 0;
  std::string playerId;   // the player who wrote the entry, or whom it is about
  std::int64_t date = 0;  // Unix seconds
  Type feedType{};

  virtual ~FeedItem() = default;
  virtual bool IsTextMessage() const { return true; }
  virtual bool IsCanAnswerOnMessage() const { return false; }
  virtual bool IsAnswerMessage() const { return false; }
  virtual bool IsAnswerMessageDeleted() const { return false; }  // the answered message was deleted

  void Describe(Engine::Fields& field) {
    field("id", id);
    field("player_id", playerId);
    field("date", date);
    field("type", feedType);
  }
};

// One page of a chat, the newest entry first. The views share the entries.
template <class Item>
struct Feed {
  std::vector<std::shared_ptr<Item>> FeedItems;

  void RemoveItem(const std::shared_ptr<Item>& item) { std::erase(FeedItems, item); }
};

}  // namespace Quenvale::Clans
