#include "clans/service/feed/ChatMessage.h"

#include "clans/service/player/PlayerValidationHelper.h"

namespace Quenvale::Clans::ChatMessageExtensions {

ChatMessage& WithSenderId(ChatMessage& message, const std::string& senderId) {
  message.SenderId = senderId;
  return message;
}

ChatMessage& WithSender(ChatMessage& message, const GameServer::IPlayerProfile& senderProfile) {
  const std::string nickname = senderProfile.Nickname();
  message.SenderNickname = nickname.empty()
                               ? GameServer::PlayerValidationHelper::PlayerIdToTempNick(senderProfile.Id())
                               : nickname;
  return WithSenderId(message, senderProfile.Id());
}

}  // namespace Quenvale::Clans::ChatMessageExtensions
