#pragma once

#include <cstdint>
#include <string>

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

}  // namespace Quenvale::Clans
