// Entries that have no author.

#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"
#include "scene/ComponentType.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {
namespace {

// What the makers of the game tell the clan.
class AdministrationMessage final : public MessageWithHeader {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::AdministrationMessage; }

  void Describe(Engine::Fields& field) override {
    MessageWithHeader::Describe(field);
    ENGINE_FIELDS(field, message);
  }

 protected:
  void UpdateViews() override {
    MessageWithHeader::UpdateViews();
    if (Item()) message->SetText(FeedItem()->info.message);
  }

 private:
  Engine::Ref<Engine::Text> message;
};

class PhotoMessage final : public ClanChatMessage {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::PhotoMessage; }

  void Describe(Engine::Fields& field) override {
    ClanChatMessage::Describe(field);
    ENGINE_FIELDS(field, photoButton);
  }

 protected:
  void OnCreated() override {
    photoButton->Clicked.Add(*this, [this] {
      if (!InputBlocked()) CommandHandler().ShowPhoto();
    });
  }

 private:
  Engine::Ref<Engine::Button> photoButton;
};

class RatingRiseMessage final : public ClanChatMessage {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::RatingRise; }
};

const Engine::ComponentType<AdministrationMessage> administrationMessageType;
const Engine::ComponentType<PhotoMessage> photoMessageType;
const Engine::ComponentType<RatingRiseMessage> ratingRiseMessageType;

}  // namespace
}  // namespace Quenvale::Clans
