/*
 * Describes requests to the chat as plain records, each with its path, the type of its answer, the
 * texts it can't do without, its signature and the fields to send. The two that send something get
 * a bool from the member "successful". The two that read a timeline name no such member and have a
 * GlobalChatFeed as their answer. What is signed differs between them, so a change to the fields
 * may need one in Signed, too.
 */
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "clans/service/clanserver/CommandParts.h"
#include "clans/service/feed/ChatMessage.h"
#include "clans/service/feed/GlobalChatFeed.h"

// Commands about the chat of all players.
namespace Quenvale::Clans::Commands {

// Only the sender's id and the text are taken from Message; its other contents are not sent.
struct SendGlobalMessage {
  static constexpr std::string_view kName = "chat/send";
  static constexpr std::string_view kAnswer = "successful";
  using Answer = bool;

  ChatMessage Message;
  std::string Country;

  std::string_view Problem() const { return NeedsAll({Message.SenderId, Message.Message, Country}); }
  // Id and country are joined without a separator: "7" and "DE" are signed as "7DE".
  Signature Signed() const { return ByPlayer(Message.SenderId, Message.SenderId + Country); }
  void Describe(Engine::Fields& field) {
    field("player_id", Message.SenderId);
    field("country", Country);
    field("message", Message.Message);
  }
};

// Advertises the player's clan to new members.
struct SendClan {
  static constexpr std::string_view kName = "chat/send-clan";
  static constexpr std::string_view kAnswer = "successful";
  using Answer = bool;

  std::string PlayerId;
  std::string Country;
  std::string Message;

  // The text is not among the required ones, so a clan can be advertised without a message.
  std::string_view Problem() const { return NeedsAll({PlayerId, Country}); }
  // The country is sent but is not part of the signed text, unlike in SendGlobalMessage.
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("country", Country);
    field("message", Message);
  }
};

struct GetGlobalTimeline {
  static constexpr std::string_view kName = "chat/read-all";
  using Answer = GlobalChatFeed;

  std::string PlayerId;
  std::int32_t Page = 1;

  std::string_view Problem() const { return NeedsAll({PlayerId}); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("page", Page);
  }
};

struct GetRegionTimeline {
  static constexpr std::string_view kName = "chat/read-region";
  using Answer = GlobalChatFeed;

  std::string PlayerId;
  std::string Country;
  // Starts at 1, as in GetGlobalTimeline.
  std::int32_t Page = 1;

  std::string_view Problem() const { return NeedsAll({PlayerId, Country}); }
  // Here the country is signed as well, because it selects what is read.
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId + Country); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("country", Country);
    field("page", Page);
  }
};

}  // namespace Quenvale::Clans::Commands
