#pragma once

#include <cstdint>
#include <string>

#include "clans/service/player/IPlayerProfile.h"

namespace Quenvale::Clans {

// A message that a player sends.
struct ChatMessage {
  std::string Message;
  std::string SenderId;
  std::string SenderNickname;
  // The message that it answers, if any.
  std::string MentionedPlayerId;
  std::int64_t MentionedMessageId = 0;

  bool HasMessage() const { return !Message.empty(); }
  bool HasMention() const { return !MentionedPlayerId.empty(); }
};

// Whom a message answers that is still being written.
struct MentionedPlayer {
  std::string Id;
  std::int64_t MessageId = 0;
  std::string Nickname;
};

// Who sends a message. Each gives the same message back.
namespace ChatMessageExtensions {

ChatMessage& WithSenderId(ChatMessage& message, const std::string& senderId);
// With a name made from his id if he has none.
ChatMessage& WithSender(ChatMessage& message, const GameServer::IPlayerProfile& senderProfile);

}  // namespace ChatMessageExtensions
}  // namespace Quenvale::Clans
