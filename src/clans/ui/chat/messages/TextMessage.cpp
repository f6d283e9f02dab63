#include "clans/ui/chat/messages/TextMessage.h"

#include <algorithm>
#include <cmath>

#include "canvas/ScreenPoints.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "clans/ui/kit/PlayerTexts.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<TextMessage> textMessageType;

}  // namespace

void TextMessage::Describe(Engine::Fields& field) {
  MessageWithHeader::Describe(field);
  field("nicknameText", author.name);
  field("iconView", author.icon);
  field("badgeView", author.badge);
  ENGINE_FIELDS(field, usePredefinedMessageText, messageText, answerContainerTopOffset, defaultTopOffset,
                answerContainer, selfAnswerBgContainer, answerText);
  ENGINE_FIELDS(field, viewRect, answerTriggerPercent, backAnimationTime, fullDragDistance,
                contentLayoutGroup, answerIcon);
}

void TextMessage::SetData(SharedItem item, bool isGroupHead, bool isPlayerMessage) {
  if (item != Item()) Clear();
  MessageWithHeader::SetData(std::move(item), isGroupHead, isPlayerMessage);
}

// Also ends a drag, which would otherwise answer the message that is shown next.
void TextMessage::Clear() {
  MessageWithHeader::Clear();
  isDragged = false;
  SetInputBlocked(false);
  if (!contentLayoutGroup) return;
  StopMotions();
  PushContent(0);
  answerIcon->SetAlpha(0);
}

void TextMessage::UpdateViews() {
  MessageWithHeader::UpdateViews();
  if (!Item()) return;
  ShowQuote();
  if (!usePredefinedMessageText && messageText) messageText->SetText(FeedItem()->info.message);
  ShowPlayer(Item()->playerId, author, [this] { UpdateRole(); });
}

void TextMessage::ShowQuote() {
  const auto item = FeedItem();
  const bool isAnswer = item->IsAnswerMessage();
  const bool isQuoting = isAnswer || item->IsAnswerMessageDeleted();
  if (answerContainer) {
    answerContainer->SetActive(isQuoting);
    if (selfAnswerBgContainer) {
      auto& rect = selfAnswerBgContainer->Rect();
      const auto top = static_cast<float>(isQuoting ? answerContainerTopOffset : defaultTopOffset);
      rect.SetOffsetMax({rect.OffsetMax().x, -top});
    }
  }
  if (!answerText || !isQuoting) return;
  if (!isAnswer) {
    return answerText->SetText(GameCore::Features::Localization::TheTexts().Get(MessageDeletedKey));
  }
  const auto quote = [this, item](const GameServer::IPlayerProfile& profile) {
    answerText->SetText(PlayerTexts::NameOf(profile) + ": " + item->info.mentionedMessage);
  };
  const std::string& quoted = item->info.mentionedPlayerId;
  quote(*TheClans().State().ProfileCache()->GetCachedPlayer(quoted));
  GetProfile(quoted, [quote](const Profile& profile) { quote(*profile); });
}

bool TextMessage::IsCanAnswer() const {
  return Item() && !TheClans().State().ProfileCache()->IsLocalPlayer(Item()->playerId);
}

void TextMessage::TriggerAnswer() {
  CommandHandler().AnswerToPlayer(Item()->id, Item()->playerId, FeedItem()->info.message);
}

float TextMessage::PointerPlace(const Engine::PointerEvent& event) const {
  return Engine::ScreenToLocal(*viewRect, event.position).x;
}

void TextMessage::StopMotions() {
  Engine::StopMotions(*answerIcon);
  Engine::StopMotions(*contentLayoutGroup);
}

void TextMessage::OnBeginDrag(const Engine::PointerEvent& event) {
  if (!IsCanAnswer()) return;
  isDragged = true;
  SetInputBlocked(true);
  StopMotions();
  dragStart = PointerPlace(event);
}

void TextMessage::OnDrag(const Engine::PointerEvent& event) {
  if (!isDragged) return;
  const float way = dragStart - PointerPlace(event);
  dragPercent = std::clamp(way / fullDragDistance, 0.0f, 1.0f);
  PushContent(fullDragDistance * dragPercent);
  answerIcon->SetAlpha(dragPercent);
}

// Moves the content to the left. Its width stays the same, so the text keeps its line breaks.
void TextMessage::PushContent(float way) {
  auto padding = contentLayoutGroup->GetPadding();
  const int whole = padding.left + padding.right;
  padding.left = -static_cast<int>(way);
  padding.right = whole - padding.left;
  contentLayoutGroup->SetPadding(padding);
}

void TextMessage::OnEndDrag(const Engine::PointerEvent&) {
  if (!std::exchange(isDragged, false)) return;
  SetInputBlocked(false);
  StopMotions();
  const float percent = std::exchange(dragPercent, 0);
  const float time = backAnimationTime * percent;
  Engine::Animate(*contentLayoutGroup)
      .InRealTime()
      .Number(fullDragDistance * percent, 0, time, [this](float way) { PushContent(way); });
  Engine::Animate(*answerIcon).InRealTime().Fade(*answerIcon, 0, time);
  if (percent >= answerTriggerPercent) TriggerAnswer();
}

}  // namespace Quenvale::Clans
