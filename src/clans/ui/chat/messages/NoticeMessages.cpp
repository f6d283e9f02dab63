// What has happened in the clan: who has come and gone, and who leads.

#include <algorithm>
#include <vector>

#include "clans/service/core/ClansFeature.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/widgets/SpritePackView.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {
namespace {

using Type = ClanChatFeedItemType;

// Something that a player has done himself.
template <Type type>
class OnePlayerMessage : public AdminPlayerMessage {
 public:
  Type MessageType() const final { return type; }

 protected:
  void DescribePlayer(Engine::Fields& field, const char* iconName) {
    AdminPlayerMessage::Describe(field);
    field("playerName", player.name);
    field(iconName, player.icon);
    field("badgeView", player.badge);
  }
  void UpdateViews() override {
    if (!Item()) return;
    AdminPlayerMessage::UpdateViews();
    ShowPlayer(Item()->playerId, player);
  }

 private:
  MessagePlayerViews player;
};

class JoinConfirmedMessage final : public OnePlayerMessage<Type::JoinConfirmed> {
 public:
  void Describe(Engine::Fields& field) override { DescribePlayer(field, "playerIcon"); }
};

class UserLeftMessage final : public OnePlayerMessage<Type::UserLeft> {
 public:
  void Describe(Engine::Fields& field) override { DescribePlayer(field, "playerIconView"); }
};

class JoinRequestMessage final : public OnePlayerMessage<Type::JoinRequest> {
 public:
  void Describe(Engine::Fields& field) override {
    DescribePlayer(field, "playerIconView");
    ENGINE_FIELDS(field, acceptButton, denyButton);
  }

 protected:
  void OnStart() override {
    acceptButton->Clicked.Add(*this, [this] {
      if (!InputBlocked()) CommandHandler().PlayerAccept(*this);
    });
    denyButton->Clicked.Add(*this, [this] {
      if (!InputBlocked()) CommandHandler().PlayerDeny(*this);
    });
  }
  void UpdateInteractableViews() override {
    acceptButton->SetInteractable(Interactable());
    denyButton->SetInteractable(Interactable());
  }

 private:
  Engine::Ref<Engine::Button> acceptButton;
  Engine::Ref<Engine::Button> denyButton;
};

// Something that a leader has done to a player.
template <Type type>
class TwoPlayersMessage : public AdminPlayerMessage {
 public:
  Type MessageType() const final { return type; }
  void Describe(Engine::Fields& field) override { DescribePlayers(field, "moderatorIcon", "userIcon"); }

 protected:
  void DescribePlayers(Engine::Fields& field, const char* moderatorIcon, const char* userIcon) {
    AdminPlayerMessage::Describe(field);
    field("moderatorName", moderator.name);
    field(moderatorIcon, moderator.icon);
    field("userName", user.name);
    field(userIcon, user.icon);
    field("moderatorBadgeView", moderator.badge);
    field("userBadgeView", user.badge);
  }
  void UpdateViews() override {
    if (!Item()) return;
    AdminPlayerMessage::UpdateViews();
    ShowPlayers();
  }
  void ShowPlayers() {
    ShowPlayer(FeedItem()->info.moderatorId, moderator, [this] { UpdateRole(); });
    ShowPlayer(Item()->playerId, user);
  }

 private:
  MessagePlayerViews moderator;
  MessagePlayerViews user;
};

class UserKickedMessage final : public TwoPlayersMessage<Type::UserKicked> {};
class UserAcceptedMessage final : public TwoPlayersMessage<Type::UserAccepted> {};
class UserDemotedMessage final : public TwoPlayersMessage<Type::UserDemoted> {};

class UserPromotedMessage final : public TwoPlayersMessage<Type::UserPromoted> {
 public:
  void Describe(Engine::Fields& field) override {
    DescribePlayers(field, "moderatorIconView", "userIconView");
  }

 protected:
  // Leaves out the base class, which would change the distance to the entry above.
  void UpdateViews() override {
    if (Item()) ShowPlayers();
  }
};

// The best players of the clan, as many as there are rows for.
class NewLeaderMessage final : public ClanChatMessage {
 public:
  Type MessageType() const override { return Type::NewLeader; }
  void Inject(ChatCommandHandler<Type>& newCommandHandler) override;

  void Describe(Engine::Fields& field) override {
    ClanChatMessage::Describe(field);
    ENGINE_FIELDS(field, userButtons, userItems, icons, nicknames, scoreTexts, scoreImages, userBadgeViews);
  }

 protected:
  void OnCreated() override;
  void UpdateViews() override;

 private:
  void OnUserClicked(std::size_t index);
  MessagePlayerViews ViewsAt(std::size_t index) const;

  // One of each for every row.
  std::vector<Engine::Ref<Engine::Button>> userButtons;
  std::vector<Engine::Ref<Engine::SceneObject>> userItems;
  std::vector<Engine::Ref<PredefinedIconView>> icons;
  std::vector<Engine::Ref<Engine::Text>> nicknames;
  std::vector<Engine::Ref<Engine::Text>> scoreTexts;
  std::vector<Engine::Ref<GameCore::Views::SpritePackView>> scoreImages;
  std::vector<Engine::Ref<PlayerBadgeView>> userBadgeViews;
};

const Engine::ComponentType<JoinRequestMessage> joinRequestMessageType;
const Engine::ComponentType<JoinConfirmedMessage> joinConfirmedMessageType;
const Engine::ComponentType<UserLeftMessage> userLeftMessageType;
const Engine::ComponentType<UserKickedMessage> userKickedMessageType;
const Engine::ComponentType<UserAcceptedMessage> userAcceptedMessageType;
const Engine::ComponentType<UserPromotedMessage> userPromotedMessageType;
const Engine::ComponentType<UserDemotedMessage> userDemotedMessageType;
const Engine::ComponentType<NewLeaderMessage> newLeaderMessageType;

void NewLeaderMessage::Inject(ChatCommandHandler<Type>& newCommandHandler) {
  ClanChatMessage::Inject(newCommandHandler);
  for (const auto& image : scoreImages) image->SetSpritePack(TheClans().Settings().scoreIconPack);
}

void NewLeaderMessage::OnCreated() {
  for (std::size_t i = 0; i < userButtons.size(); ++i) {
    userButtons[i]->Clicked.Add(*this, [this, i] { OnUserClicked(i); });
  }
}

void NewLeaderMessage::UpdateViews() {
  if (!Item()) return;
  const auto& scores = FeedItem()->info.playerScores;
  for (std::size_t i = 0; i < userItems.size(); ++i) {
    const bool isListed = i < scores.size();
    userItems[i]->SetActive(isListed);
    if (!isListed) continue;
    if (i < scoreTexts.size()) scoreTexts[i]->SetText(Engine::Format("{0}", scores[i].score));
    ShowPlayer(scores[i].id, ViewsAt(i));
  }
}

MessagePlayerViews NewLeaderMessage::ViewsAt(std::size_t index) const {
  const auto at = [index]<class T>(const std::vector<Engine::Ref<T>>& all) {
    return index < all.size() ? all[index] : Engine::Ref<T>();
  };
  return {at(nicknames), at(icons), at(userBadgeViews)};
}

void NewLeaderMessage::OnUserClicked(std::size_t index) {
  if (InputBlocked() || !Item()) return;
  const auto& scores = FeedItem()->info.playerScores;
  if (index < scores.size()) OpenProfile(scores[index].id);
}

}  // namespace
}  // namespace Quenvale::Clans
