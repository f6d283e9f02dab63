#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "clans/service/feed/Feed.h"
#include "data/Fields.h"

namespace Quenvale::Clans {

enum class ClanChatFeedItemType : std::int32_t {
  GlobalMessage = 301,
  UserKicked = 302,
  JoinRequest = 303,
  JoinConfirmed = 304,
  ResourceRequest = 305,
  ClanInTop = 308,
  UserPromoted = 309,
  UserDemoted = 310,
  Message = 311,
  UserLeft = 312,
  UserAccepted = 313,
  AdministrationMessage = 314,
  NewLeader = 315,
  RatingRise = 316,
  PhotoMessage = 317,
  StickerMessage = 319,
  SpendPerk = 320,
  SpentPerk = 321,
  PlayerBadge = 322,
  ClanBadge = 323,
};

struct ResourceTransition;

struct PlayerScore {
  std::string id;
  double score = 0;

  void Describe(Engine::Fields& field) {
    field("player_id", id);
    field("score", score);
  }
};

// The content of an entry in the clan's feed. Each type of entry fills its own part of it.
struct ClanChatFeedInfo {
  std::string message;
  std::string moderatorId;  // who has kicked, accepted, promoted or demoted the player
  // The message that this one answers.
  std::string mentionedPlayerId;
  std::int64_t mentionedMessageId = -1;  // 0 if the message was deleted
  std::string mentionedMessage;
  // Only for requests for resources.
  std::string requestId;
  std::int32_t resourceType = 0;
  std::int64_t resourceId = 0;
  double value = 0;
  double CurrentValue = 0;  // what the member has got so far
  // Only for news about tops.
  std::int64_t place = 0;
  std::int64_t daysRemain = 0;
  std::vector<PlayerScore> playerScores;

  std::string stickerId;
  std::int64_t perkId = 0;
  std::int64_t availablePoints = 0;  // for perks
  std::int32_t perkLevel = 0;
  std::string badgeId;
  std::int32_t badgeLevel = 0;

  // Updates CurrentValue after a gift. Ignores gifts to other requests.
  void ApplyTransition(const ResourceTransition& transition);
  void Describe(Engine::Fields& field);
};

struct ClanChatFeedItem final : FeedItem<ClanChatFeedItemType> {
  ClanChatFeedInfo info;

  bool IsTextMessage() const override { return feedType == ClanChatFeedItemType::Message; }
  bool IsCanAnswerOnMessage() const override { return IsTextMessage(); }
  bool IsAnswerMessage() const override {
    return !info.mentionedMessage.empty() && !info.mentionedPlayerId.empty();
  }
  bool IsAnswerMessageDeleted() const override { return info.mentionedMessageId == 0; }

  void Describe(Engine::Fields& field);
};

// A page of the clan's feed: messages of its members, and what has happened in the clan.
struct ClanChatFeed final : Feed<ClanChatFeedItem> {
  std::int32_t NewMessages = 0;
  std::shared_ptr<ClanChatFeedItem> PinnedItem;  // null if no entry is pinned

  void Describe(Engine::Fields& field);
};

// Which entries of a type the player sees. Status is a BasicFilterEnum or an ExtendedFilterEnum.
struct FeedFilter {
  ClanChatFeedItemType ItemType;
  std::int32_t Status;

  void Describe(Engine::Fields& field) {
    field("type", ItemType);
    field("state", Status);
  }
};

}  // namespace Quenvale::Clans
