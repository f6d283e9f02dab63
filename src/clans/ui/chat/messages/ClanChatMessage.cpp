#include "clans/ui/chat/messages/ClanChatMessage.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerValidationHelper.h"

namespace Quenvale::Clans {

void MessagePlayerViews::ShowUnknown(const std::string& playerId) const {
  if (name) name->SetText(GameServer::PlayerValidationHelper::PlayerIdToTempNick(playerId));
  if (icon) icon->SetColor(Engine::Color::Clear());
  if (badge) badge->Object().SetActive(false);
}

void MessagePlayerViews::ShowProfile(const GameServer::IPlayerProfile& profile) const {
  const std::string nickname = profile.Nickname();
  if (nickname.empty()) return;
  if (name) name->SetText(nickname);
  if (icon) {
    icon->SetColor(Engine::Color::White());
    icon->SetIcon(profile.Icon(), TheClans().ProfileIcons());
  }
  if (badge) badge->ShowInChat(profile);
}

void ClanChatMessage::ShowPlayer(const std::string& playerId, const MessagePlayerViews& views,
                                 std::function<void()> whenKnown) {
  views.ShowUnknown(playerId);
  GetProfile(playerId, [views, whenKnown = std::move(whenKnown)](const Profile& profile) {
    views.ShowProfile(*profile);
    if (whenKnown) whenKnown();
  });
}

void MessageWithHeader::UpdateViews() {
  AdminPlayerMessage::UpdateViews();
  if (!Item()) return;
  if (header) header->SetActive(IsGroupHead());
  if (dateText) dateText->SetText(DateText());
}

}  // namespace Quenvale::Clans
