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
  // The message that this one answers, if any.
  std::string MentionedPlayerId;
  std::int64_t MentionedMessageId = 0;

  bool HasMessage() const { return !Message.empty(); }
  bool HasMention() const { return !MentionedPlayerId.empty(); }
};

// The writer of the message that the player is answering.
struct MentionedPlayer {
  std::string Id;
  std::int64_t MessageId = 0;
  std::string Nickname;
};

namespace ChatMessageExtensions {

ChatMessage& WithSenderId(ChatMessage& message, const std::string& senderId);
// A sender without a nickname gets one that is made from his id.
ChatMessage& WithSender(ChatMessage& message, const GameServer::IPlayerProfile& senderProfile);

}  // namespace ChatMessageExtensions
}  // namespace Quenvale::Clans
