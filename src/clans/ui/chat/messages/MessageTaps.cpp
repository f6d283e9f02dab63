// Components for taps on parts of a chat message.

#include "clans/service/core/AnalyticsExtension.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"
#include "clans/ui/chat/pinned/ButtonWithEventData.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

// Opens the menu of the message on the same object.
class MessageWithContextMenu final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, contextMenuButton); }

 protected:
  void OnCreated() override {
    contextMenuButton->OnClick.Add(*this, &MessageWithContextMenu::OpenContextMenu);
  }

 private:
  void OpenContextMenu(const Engine::PointerEvent& event) {
    const auto& message = Object().Get<ClanChatMessage>();
    if (message.InputBlocked() || !message.Item()) return;
    message.CommandHandler().TryShowContextMenu(*message.FeedItem(), message.Item()->playerId, event.position);
  }

  Engine::Ref<ButtonWithEventData> contextMenuButton;
};

// Opens a menu when a player's name is tapped; for the local player, his profile.
class NicknameClickHandler final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, adminNick, button); }

 protected:
  void OnCreated() override {
    ButtonWithEventData& pressed = button ? *button : Object().Get<ButtonWithEventData>();
    pressed.OnClick.Add(*this, &NicknameClickHandler::OnButtonClicked);
  }

 private:
  void OnButtonClicked(const Engine::PointerEvent& event);

  bool adminNick = false;  // whether the name is that of the leader who acted
  Engine::OptionalRef<ButtonWithEventData> button;
};

const Engine::ComponentType<MessageWithContextMenu> messageWithContextMenuType;
const Engine::ComponentType<NicknameClickHandler> nicknameClickHandlerType;

void NicknameClickHandler::OnButtonClicked(const Engine::PointerEvent& event) {
  auto& message = Object().GetAbove<AdminPlayerMessage>();
  if (message.InputBlocked() || !message.Item()) return;
  const auto item = message.FeedItem();
  AnalyticsExtension::ReportChatNickTapped(TheClans().State().Analytics(), item->feedType);
  const std::string& playerId = adminNick ? item->info.moderatorId : item->playerId;
  if (playerId != message.CommandHandler().CurrentPlayerId()) {
    return message.CommandHandler().TryShowContextMenu(*item, playerId, event.position);
  }
  adminNick ? message.OpenAdminProfile() : message.OpenPlayerProfile();
}

}  // namespace
}  // namespace Quenvale::Clans
