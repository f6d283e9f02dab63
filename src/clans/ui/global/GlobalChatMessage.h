#pragma once

#include <memory>

#include "canvas/LayoutElement.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "clans/ui/chat/emoji/EmojiText.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {

class GlobalChatMessage : public Message<GlobalChatFeedItemType> {
 public:
  std::shared_ptr<GlobalChatFeedItem> FeedItem() const {
    return std::static_pointer_cast<GlobalChatFeedItem>(Item());
  }
  // Empty if the author is in no clan.
  std::string AuthorClanId() const;
  void OpenPlayerProfile();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void UpdateViews() override;

 private:
  Engine::Ref<Engine::LayoutElement> layoutElement;         // of the row
  Engine::Ref<Engine::LayoutElement> contentLayoutElement;  // of what is written
  std::int32_t landscapePreferredWidth = 0;
  std::int32_t portraitPreferredWidth = 0;
  std::int32_t portraitContentPreferredWidth = 0;
  std::int32_t landscapeContentPreferredWidth = 0;
  Engine::Ref<Engine::Text> dateText;
  Engine::OptionalRef<Engine::Button> playerProfileButton;
};

// What a player has written.
class GlobalMessage : public GlobalChatMessage {
 public:
  GlobalChatFeedItemType MessageType() const override { return GlobalChatFeedItemType::GlobalMessage; }

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateViews() override;

 private:
  void ShowClan();

  MessagePlayerViews author;
  Engine::Ref<EmojiText> messageText;
  Engine::Ref<Engine::Image> countryImage;
  // The author's clan: its icon beside his name, and in a wide window its name too.
  Engine::Ref<PredefinedIconView> clanIconView;
  Engine::Ref<Engine::SceneObject> landscapeClanContainer;
  Engine::Ref<PredefinedIconView> clanIconViewLandscape;
  Engine::Ref<Engine::Text> clanNameLandscape;
};

}  // namespace Quenvale::Clans
