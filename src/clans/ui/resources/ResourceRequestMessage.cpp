#include <cmath>

#include "canvas/CanvasGroup.h"
#include "canvas/LayoutElement.h"
#include "clans/modules/warehouse/Warehouse.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"
#include "clans/ui/drops/ClanDropItemData.h"
#include "core/drops/DropItemSystemFeature.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/widgets/StateButtonLoaderAnimator.h"
#include "widgets/Button.h"
#include "widgets/Slider.h"

namespace Quenvale::Clans {
namespace {

using GameCore::ResourceDependInfo;
using GameCore::Features::Localization::Modificator;
using GameCore::Features::Localization::TheTexts;
using Views::Components::OnStoppedBehaviour;
using Views::Components::StateButtonLoaderAnimator;

// One of the things of which a resource is made.
class DetailIconController final : public Engine::Component {
 public:
  void SetIconSprite(const Engine::SpriteHandle& sprite) { icon->SetSprite(sprite); }
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, icon); }

 private:
  Engine::Ref<Engine::Image> icon;
};

// A look of the button that gives a resource. `warningLook` is for resources with ingredients.
struct GiveButtonLook {
  Engine::SpriteHandle sprite;
  Engine::Color textColor;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, sprite, textColor); }
};

// A member asks for a resource, and the others can give.
class ResourceRequestMessage final : public AdminPlayerMessage {
 public:
  ClanChatFeedItemType MessageType() const override { return ClanChatFeedItemType::ResourceRequest; }
  void SetData(SharedItem item, bool isGroupHead, bool isPlayerMessage) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void UpdateViews() override;

 private:
  const ClanChatFeedInfo& Info() const { return FeedItem()->info; }
  bool IsFull() const { return Info().CurrentValue >= Info().value; }

  void ShowResource();
  void UpdateSlider();
  void UpdateButtons();
  void ShowButtons(bool canGive);
  void UpdateButtonsAmount();
  void UpdateCraftContainer();
  void ShowIngredients(const ResourceDependInfo& info);
  void UpdateGiveButtonColor(bool warning);

  void SendResource();
  void EndSending(const std::shared_ptr<ClanChatFeedItem>& item, bool success);
  void OnResourceSent(bool success);
  void LetCoinsFly();

  MessagePlayerViews author;
  Engine::Ref<Engine::Image> resourceImage;
  Engine::Ref<Engine::Text> resourceNameText;
  Engine::Ref<Engine::Text> resourceCountText;
  Engine::Ref<Engine::Slider> slider;

  std::vector<Engine::Ref<Engine::Text>> giveTexts;
  Engine::Ref<Engine::Button> activeButton;         // with a CanvasGroup
  Engine::Ref<Engine::CanvasGroup> inactiveButton;  // shown if the player can't give
  Engine::Ref<Engine::LayoutElement> dataContainerLayout;
  float minDataContainerHeight = 0;  // of the player's own request
  float maxDataContainerHeight = 0;  // with room for the button
  Engine::Ref<Engine::Image> giveButtonBg;
  Engine::Ref<Engine::Text> giveButtonText;
  GiveButtonLook regularLook;
  GiveButtonLook warningLook;
  Engine::Ref<StateButtonLoaderAnimator> buttonLoader;

  Engine::Ref<Engine::SceneObject> craftContainer;
  Engine::Ref<Engine::LayoutGroup> craftContent;
  std::int32_t craftContentRightOffset = 0;  // without icons
  Engine::Ref<Engine::Text> craftTitleText;
  Engine::Ref<Engine::SceneObject> craftIconsContainer;
  std::vector<Engine::Ref<DetailIconController>> detailImages;
};

const Engine::ComponentType<DetailIconController> detailIconControllerType;
const Engine::ComponentType<ResourceRequestMessage> resourceRequestMessageType;

void ResourceRequestMessage::Describe(Engine::Fields& field) {
  AdminPlayerMessage::Describe(field);
  field("userName", author.name);
  field("userIconView", author.icon);
  field("badgeView", author.badge);
  ENGINE_FIELDS(field, resourceImage, resourceNameText, resourceCountText, slider, giveTexts, activeButton,
                inactiveButton, dataContainerLayout, minDataContainerHeight, maxDataContainerHeight);
  ENGINE_FIELDS(field, giveButtonBg, giveButtonText, regularLook, warningLook, buttonLoader, craftContainer,
                craftContent, craftContentRightOffset, craftTitleText, craftIconsContainer, detailImages);
}

void ResourceRequestMessage::OnCreated() {
  activeButton->Clicked.Add(*this, [this] { SendResource(); });
}

// Ends what was under way for the last entry, since views are used again.
void ResourceRequestMessage::SetData(SharedItem item, bool isGroupHead, bool isPlayerMessage) {
  if (item != Item()) {
    Engine::StopMotions(*this);
    buttonLoader->ResetState();
    activeButton->SetInteractable(true);
    activeButton->Object().SetActive(false);
    craftContainer->SetActive(false);
    UpdateGiveButtonColor(false);
  }
  AdminPlayerMessage::SetData(std::move(item), isGroupHead, isPlayerMessage);
}

void ResourceRequestMessage::UpdateViews() {
  AdminPlayerMessage::UpdateViews();
  if (!Item()) return;
  ShowResource();
  UpdateSlider();
  UpdateButtons();
  UpdateButtonsAmount();
  UpdateCraftContainer();
  ShowPlayer(Item()->playerId, author, [this] { UpdateRole(); });
}

void ResourceRequestMessage::ShowResource() {
  const auto* resource = FindWarehouse()->GetResourceWithTypeById(Info().resourceType, Info().resourceId);
  resourceImage->SetEnabled(resource != nullptr);
  resourceImage->SetSprite(resource ? resource->icon : nullptr);
  resourceNameText->SetText(resource ? TheTexts().Get(resource->nameKey, Modificator::ToUpper) : "");
}

void ResourceRequestMessage::UpdateSlider() {
  constexpr double kNothing = 0.001;
  const auto& info = Info();
  const double share = std::abs(info.value) < kNothing ? 0 : info.CurrentValue / info.value;
  slider->SetValue(static_cast<float>(share));
  const auto& game = *TheClans().State().Game();
  resourceCountText->SetText(game.AmountToPrettyString(info.CurrentValue) + " / " +
                             game.AmountToPrettyString(info.value));
}

void ResourceRequestMessage::UpdateButtons() {
  const bool isOwn = Item()->playerId == CommandHandler().CurrentPlayerId();
  dataContainerLayout->SetMinimumHeight(isOwn ? minDataContainerHeight : maxDataContainerHeight);
  if (isOwn) {
    activeButton->Object().SetActive(false);
    inactiveButton->Object().SetActive(false);
    return;
  }
  const Warehouse& warehouse = *FindWarehouse();
  ShowButtons(warehouse.CanDonate(Info().requestId) &&
              warehouse.IsAvailableResource(Info().resourceType, Info().resourceId) && !IsFull());
}

// If the button to give is visible and has to go, it fades into the inactive one.
void ResourceRequestMessage::ShowButtons(bool canGive) {
  constexpr float kFade = 0.2f;
  auto& give = activeButton->Object();
  auto& giveGroup = give.Get<Engine::CanvasGroup>();
  const bool isSeen = give.IsActive();
  give.SetActive(canGive || isSeen);
  inactiveButton->Object().SetActive(!canGive && !isSeen);
  giveGroup.SetAlpha(1);
  inactiveButton->SetAlpha(1);
  if (canGive || !isSeen) return;
  Engine::Animate(*this)
      .Fade(giveGroup, 0, kFade)
      .Call([this] {
        activeButton->Object().SetActive(false);
        inactiveButton->Object().SetActive(true);
        inactiveButton->SetAlpha(0);
      })
      .Fade(*inactiveButton, 1, kFade)
      .With(Engine::Ease::InQuad);
}

void ResourceRequestMessage::UpdateButtonsAmount() {
  const double amount = FindWarehouse()->CalculateGiveDonationAmount(Info());
  const std::string caption = TheTexts().Get("CLANS_RESOURCE_REQUEST_SEND_BUTTON",
                                             TheClans().State().Game()->AmountToPrettyString(amount));
  for (const auto& text : giveTexts) text->SetText(caption);
}

void ResourceRequestMessage::UpdateCraftContainer() {
  const auto show = [this, shown = Item()](const ResourceDependInfo& info) {
    if (shown == Item()) ShowIngredients(info);
  };
  TheClans().State().Game()->GetInGameResourceDependInfo(Info().resourceType, Info().resourceId,
                                                         static_cast<std::int32_t>(detailImages.size()),
                                                         Engine::Bound(*this, show));
}

void ResourceRequestMessage::ShowIngredients(const ResourceDependInfo& info) {
  const bool hasAny = info.HasText() || info.HasSprites();
  UpdateGiveButtonColor(hasAny);
  craftContainer->SetActive(hasAny);
  if (!hasAny) return;
  const bool hasIcons = info.HasSprites() && !detailImages.empty();
  craftTitleText->SetText(hasIcons ? TheTexts().Get("CLANS_RESOURCES_CRAFT_TITLE") : info.text);
  auto padding = craftContent->GetPadding();
  padding.right = hasIcons ? 0 : craftContentRightOffset;
  craftContent->SetPadding(padding);
  craftIconsContainer->SetActive(hasIcons);
  for (std::size_t i = 0; i < detailImages.size(); ++i) {
    const bool isUsed = i < info.sprites.size();
    detailImages[i]->Object().SetActive(isUsed);
    if (isUsed) detailImages[i]->SetIconSprite(info.sprites[i]);
  }
}

void ResourceRequestMessage::UpdateGiveButtonColor(bool warning) {
  const GiveButtonLook& look = warning ? warningLook : regularLook;
  giveButtonBg->SetSprite(look.sprite);
  giveButtonText->SetColor(look.textColor);
}

void ResourceRequestMessage::SendResource() {
  if (InputBlocked()) return;
  activeButton->SetInteractable(false);
  buttonLoader->StartLoadingAnimation();
  const auto item = FeedItem();
  const auto succeed = [this, item](const ResourceTransition& transition) {
    item->info.ApplyTransition(transition);
    EndSending(item, true);
  };
  const auto fail = [this, item](std::int64_t code, const std::string& message) {
    GameCore::Logger::Log("ResourceRequestMessage", Engine::Format("SendResource: {0}; {1}", code, message));
    EndSending(item, false);
  };
  CommandHandler().SendResource(item, Engine::Bound(*this, succeed), Engine::Bound(*this, fail));
}

void ResourceRequestMessage::EndSending(const std::shared_ptr<ClanChatFeedItem>& item, bool success) {
  constexpr float kPause = 0.2f;
  if (item != Item()) return;
  Engine::AfterRealTime(*this, kPause, [this, success] {
    buttonLoader->StopLoadingAnimation(0, success, OnStoppedBehaviour::Reset,
                                       [this, success] { OnResourceSent(success); });
  });
}

void ResourceRequestMessage::OnResourceSent(bool success) {
  if (!Item()) return;
  if (success) {
    LetCoinsFly();
    UpdateSlider();
  }
  UpdateButtons();
  activeButton->SetInteractable(!IsFull());
  if (IsFull()) CommandHandler().ReloadFeed();
}

void ResourceRequestMessage::LetCoinsFly() {
  const auto drops = GameCore::DropItems::DropItemSystemFeature::ActiveSystem();
  const auto place = activeButton->Object().GetTransform().Position();
  if (drops) drops->DropItem(SoftCurrencyClanDropItemData(place));
}

}  // namespace
}  // namespace Quenvale::Clans
