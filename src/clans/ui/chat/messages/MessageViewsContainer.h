#pragma once

#include "clans/service/feed/ClanChatFeed.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "data/Settings.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// The templates for the entries of a chat.
template <class T>
class MessageViewsContainer : public Engine::SettingsObject {
 public:
  // Empty for an entry that is not shown.
  virtual Engine::Template TemplateFor(T itemType) const = 0;
};

class ClanChatMessageViewsContainer final : public MessageViewsContainer<ClanChatFeedItemType> {
 public:
  Engine::Template TemplateFor(ClanChatFeedItemType itemType) const override;
  void Describe(Engine::Fields& field) override;

 private:
  Engine::Template textMessage;
  Engine::Template joinRequestMessage;
  Engine::Template joinConfirmedMessage;
  Engine::Template userLeftMessage;
  Engine::Template userKickedMessage;
  Engine::Template userAcceptedMessage;
  Engine::Template userPromotedMessage;
  Engine::Template userDemotedMessage;
  Engine::Template administrationMessage;
  Engine::Template newLeaderMessage;
  Engine::Template ratingRiseMessage;
  Engine::Template photoMessage;
  Engine::Template resourceRequestMessage;
  Engine::Template spendPerk;
  Engine::Template spendedPerk;
  Engine::Template stickerMessage;
  Engine::Template playerBadge;
  Engine::Template clanBadge;
};

class GlobalChatMessageViewsContainer final : public MessageViewsContainer<GlobalChatFeedItemType> {
 public:
  Engine::Template TemplateFor(GlobalChatFeedItemType itemType) const override;
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, globalMessage, clanMessage); }

 private:
  Engine::Template globalMessage;
  Engine::Template clanMessage;
};

}  // namespace Quenvale::Clans
