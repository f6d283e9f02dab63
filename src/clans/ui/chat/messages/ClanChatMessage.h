#pragma once

#include <memory>
#include <string>

#include "clans/service/feed/ClanChatFeed.h"
#include "clans/ui/chat/messages/Message.h"
#include "clans/ui/kit/PlayerBadgeView.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The parts of a message that show a player. A template can leave out any of them.
struct MessagePlayerViews {
  Engine::OptionalRef<Engine::Text> name;
  Engine::OptionalRef<PredefinedIconView> icon;
  Engine::OptionalRef<PlayerBadgeView> badge;

  void ShowUnknown(const std::string& playerId) const;
  void ShowProfile(const GameServer::IPlayerProfile& profile) const;  // does nothing if he has no name
};

class ClanChatMessage : public Message<ClanChatFeedItemType> {
 public:
  std::shared_ptr<ClanChatFeedItem> FeedItem() const {
    return std::static_pointer_cast<ClanChatFeedItem>(Item());
  }

 protected:
  // Shows a name made from the player's id until his profile is loaded.
  void ShowPlayer(const std::string& playerId, const MessagePlayerViews& views,
                  std::function<void()> whenKnown = {});
};

// An entry about a player, and maybe about the leader who did something to him. Both names can be tapped.
class AdminPlayerMessage : public ClanChatMessage {
 public:
  void OpenPlayerProfile() { OpenProfile(FeedItem()->playerId); }
  void OpenAdminProfile() { OpenProfile(FeedItem()->info.moderatorId); }
};

// An entry with its date, and with a header if IsGroupHead().
class MessageWithHeader : public AdminPlayerMessage {
 public:
  void Describe(Engine::Fields& field) override {
    AdminPlayerMessage::Describe(field);
    ENGINE_FIELDS(field, header, dateText);
  }

 protected:
  void UpdateViews() override;

 private:
  Engine::OptionalRef<Engine::SceneObject> header;
  Engine::OptionalRef<Engine::Text> dateText;
};

}  // namespace Quenvale::Clans
