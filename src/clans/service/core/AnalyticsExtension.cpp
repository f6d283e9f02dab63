#include "clans/service/core/AnalyticsExtension.h"

namespace Quenvale::Clans::AnalyticsExtension {
namespace {

// No ENGINE_NAMES: with them, servers would get the name instead of the number.
std::string NameOfType(ClanChatFeedItemType type) {
  switch (type) {
    using enum ClanChatFeedItemType;
    case GlobalMessage: return "GlobalMessage";
    case UserKicked: return "UserKicked";
    case JoinRequest: return "JoinRequest";
    case JoinConfirmed: return "JoinConfirmed";
    case ResourceRequest: return "ResourceRequest";
    case ClanInTop: return "ClanInTop";
    case UserPromoted: return "UserPromoted";
    case UserDemoted: return "UserDemoted";
    case Message: return "Message";
    case UserLeft: return "UserLeft";
    case UserAccepted: return "UserAccepted";
    case AdministrationMessage: return "AdministrationMessage";
    case NewLeader: return "NewLeader";
    case RatingRise: return "RatingRise";
    case PhotoMessage: return "PhotoMessage";
    case StickerMessage: return "StickerMessage";
    case SpendPerk: return "SpendPerk";
    case SpentPerk: return "SpentPerk";
    case PlayerBadge: return "PlayerBadge";
    case ClanBadge: return "ClanBadge";
  }
  return std::to_string(static_cast<std::int32_t>(type));
}

}  // namespace

void ReportChatNickTapped(GameCore::IAnalyticsAdapter* adapter, ClanChatFeedItemType itemType) {
  PostEvent(adapter, "tap_on_nick", Engine::Json::Object({{"message_type", NameOfType(itemType)}}));
}

}  // namespace Quenvale::Clans::AnalyticsExtension
