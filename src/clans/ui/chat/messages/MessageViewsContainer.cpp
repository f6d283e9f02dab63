#include "clans/ui/chat/messages/MessageViewsContainer.h"

#include "clans/modules/badges/ClanBadgesStorage.h"
#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/modules/perks/PerksConfig.h"
#include "clans/modules/perks/PerksStorage.h"
#include "clans/modules/warehouse/Warehouse.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/chat/messages/ChatRoleParams.h"

namespace Quenvale::Clans {
namespace {

const Engine::SettingsType<ClanChatMessageViewsContainer> clanChatMessageViewsContainerType;
const Engine::SettingsType<GlobalChatMessageViewsContainer> globalChatMessageViewsContainerType;
const Engine::SettingsType<ChatRoleParams> chatRoleParamsType;

// Clan mates may have modules that this game doesn't have.
Engine::Template If(bool hasModule, const Engine::Template& view) {
  return hasModule ? view : Engine::Template();
}

bool HasPerks() {
  return FindPerks() && TheClans().Configuration().perksConfig;
}

}  // namespace

void ClanChatMessageViewsContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, textMessage, joinRequestMessage, joinConfirmedMessage, userLeftMessage,
                userKickedMessage, userAcceptedMessage, userPromotedMessage, userDemotedMessage,
                administrationMessage, newLeaderMessage, ratingRiseMessage, photoMessage,
                resourceRequestMessage, spendPerk, spendedPerk, stickerMessage);
  ENGINE_FIELDS(field, playerBadge, clanBadge);
}

// Never shows JoinRequest, RatingRise and PhotoMessage, even if they have templates.
Engine::Template ClanChatMessageViewsContainer::TemplateFor(ClanChatFeedItemType itemType) const {
  switch (itemType) {
    using enum ClanChatFeedItemType;
    case UserKicked: return userKickedMessage;
    case JoinConfirmed: return joinConfirmedMessage;
    case ResourceRequest: return If(FindWarehouse(), resourceRequestMessage);
    case UserPromoted: return userPromotedMessage;
    case UserDemoted: return userDemotedMessage;
    case Message: return textMessage;
    case UserLeft: return userLeftMessage;
    case UserAccepted: return userAcceptedMessage;
    case AdministrationMessage: return administrationMessage;
    case NewLeader: return newLeaderMessage;
    case StickerMessage: return stickerMessage;
    case SpendPerk: return If(HasPerks(), spendPerk);
    case SpentPerk: return If(HasPerks(), spendedPerk);
    case PlayerBadge: return If(FindPlayerBadges(), playerBadge);
    case ClanBadge: return If(FindClanBadges(), clanBadge);
    default: return {};
  }
}

Engine::Template GlobalChatMessageViewsContainer::TemplateFor(GlobalChatFeedItemType itemType) const {
  switch (itemType) {
    case GlobalChatFeedItemType::GlobalMessage: return globalMessage;
    case GlobalChatFeedItemType::ClanMessage: return clanMessage;
  }
  return {};
}

}  // namespace Quenvale::Clans
