#include "clans/ui/global/GlobalChatMessage.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "clans/ui/global/GlobalChatClanCell.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

bool IsPortrait() {
  return !GameCore::InLandscapeOrientation();
}

// A message in which a member advertises his clan.
class GlobalClanMessage final : public GlobalMessage {
 public:
  GlobalChatFeedItemType MessageType() const override { return GlobalChatFeedItemType::ClanMessage; }

  void Inject(ChatCommandHandler<GlobalChatFeedItemType>& newCommandHandler) override {
    GlobalMessage::Inject(newCommandHandler);
    clanView->Inject(newCommandHandler);
  }
  void SetData(SharedItem item, bool isGroupHead, bool isPlayerMessage) override {
    GlobalMessage::SetData(std::move(item), isGroupHead, isPlayerMessage);
    clanView->SetData(FeedItem()->feedInfo);
  }

  void Describe(Engine::Fields& field) override {
    GlobalMessage::Describe(field);
    ENGINE_FIELDS(field, clanView);
  }

 private:
  Engine::Ref<GlobalChatClanCell> clanView;
};

// A tap on the message opens a menu, or the author's profile.
class GlobalMessageWithContextMenu final : public Engine::Component, public Engine::PointerClickHandler {
 public:
  void OnPointerClick(const Engine::PointerEvent& event) override {
    const auto& message = Object().Get<GlobalChatMessage>();
    if (message.InputBlocked() || !message.Item()) return;
    const auto item = message.FeedItem();
    message.CommandHandler().TryShowGlobalContextMenu(item->playerId, message.AuthorClanId(),
                                                      item->UserInClan(), event.position);
  }
};

// Sets the margins of a layout in a wide window.
class LandscapeLayoutChanger final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, layoutGroup, leftOffset, rightOffset);
  }

 protected:
  void OnCreated() override {
    if (IsPortrait()) return;
    auto padding = layoutGroup->GetPadding();
    padding.left = leftOffset;
    padding.right = rightOffset;
    layoutGroup->SetPadding(padding);
  }

 private:
  Engine::Ref<Engine::LayoutGroup> layoutGroup;
  std::int32_t leftOffset = 0;
  std::int32_t rightOffset = 0;
};

const Engine::ComponentType<GlobalMessage> globalMessageType;
const Engine::ComponentType<GlobalClanMessage> globalClanMessageType;
const Engine::ComponentType<GlobalMessageWithContextMenu> globalMessageWithContextMenuType;
const Engine::ComponentType<LandscapeLayoutChanger> landscapeLayoutChangerType;

}  // namespace

void GlobalChatMessage::Describe(Engine::Fields& field) {
  Message::Describe(field);
  ENGINE_FIELDS(field, layoutElement, contentLayoutElement, landscapePreferredWidth, portraitPreferredWidth,
                portraitContentPreferredWidth, landscapeContentPreferredWidth, dateText, playerProfileButton);
}

void GlobalChatMessage::OnCreated() {
  if (playerProfileButton) playerProfileButton->Clicked.Add(*this, [this] { OpenPlayerProfile(); });
}

std::string GlobalChatMessage::AuthorClanId() const {
  return FeedItem()->UserInClan() ? std::to_string(FeedItem()->clanId) : "";
}

void GlobalChatMessage::OpenPlayerProfile() {
  CommandHandler().OpenPlayerProfile(Item()->playerId, AuthorClanId());
}

void GlobalChatMessage::UpdateViews() {
  Message::UpdateViews();
  if (!Item()) return;
  dateText->SetText(DateText());
  const auto setWidth = [](Engine::LayoutElement& element, std::int32_t width) {
    element.SetPreferredWidth(static_cast<float>(width));
  };
  setWidth(*layoutElement, IsPortrait() ? portraitPreferredWidth : landscapePreferredWidth);
  setWidth(*contentLayoutElement,
           IsPortrait() ? portraitContentPreferredWidth : landscapeContentPreferredWidth);
  if (IsPortrait()) layoutElement->SetFlexibleWidth(1);
  UpdateRole();
}

void GlobalMessage::Describe(Engine::Fields& field) {
  GlobalChatMessage::Describe(field);
  field("nicknameText", author.name);
  field("iconView", author.icon);
  field("badgeView", author.badge);
  ENGINE_FIELDS(field, messageText, countryImage, clanIconView, landscapeClanContainer, clanIconViewLandscape,
                clanNameLandscape);
}

void GlobalMessage::UpdateViews() {
  GlobalChatMessage::UpdateViews();
  if (!Item()) return;
  messageText->SetText(FeedItem()->feedInfo.message);
  ShowClan();
  author.ShowUnknown(Item()->playerId);
  countryImage->SetEnabled(false);
  GetProfile(Item()->playerId, [this](const Profile& profile) {
    if (profile->Nickname().empty()) return;
    author.ShowProfile(*profile);
    countryImage->SetSprite((*TheClans().Settings().profileConfiguration.countries)[profile->Country()]);
    countryImage->SetEnabled(true);
  });
}

void GlobalMessage::ShowClan() {
  const auto item = FeedItem();
  clanIconView->Object().SetActive(item->UserInClan() && IsPortrait());
  landscapeClanContainer->SetActive(item->UserInClan() && !IsPortrait());
  if (!item->UserInClan()) return;
  const auto icon = GameCore::Icon::Build(item->clanIcon);
  clanIconView->SetIcon(icon, TheClans().ClanIcons());
  clanIconViewLandscape->SetIcon(icon, TheClans().ClanIcons());
  clanNameLandscape->SetText(item->clanTitle);
}

}  // namespace Quenvale::Clans
