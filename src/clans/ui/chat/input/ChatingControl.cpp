#include "clans/ui/chat/input/ChatingControl.h"

#include <algorithm>
#include <ranges>
#include <utility>

#include "application/Application.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "clans/ui/chat/feed/FeedController.h"
#include "clans/ui/kit/PlayerTexts.h"
#include "device/Device.h"
#include "libs/platform/KeyboardUtility.h"
#include "motion/Motion.h"
#include "sound/Sound.h"
#include "text/Unicode.h"

namespace Quenvale::Clans {

template <class T>
void ChatingControl<T>::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, buttonsContainer, inputContainer, writeMessageButton, messageInputField, sentSound,
                placeholderText, messageText);
  ENGINE_FIELDS(field, useAnswers, transitionStep, fadeStep, answerFader, answerController,
                answerContainerRoot, answerContainerRect, answerContainer);
}

template <class T>
void ChatingControl<T>::OnCreated() {
  if (auto* heightRatioChanged = GameCore::KeyboardUtility::OnKeyboardHeightRatioChanged()) {
    heightRatioChanged->Add(*this, &ChatingControl::OnHeightRatioChanged);
  }
  longestMessage = messageInputField->CharacterLimit();
  writeMessageButton->Clicked.Add(*this, [this] { OnWriteMessageRequest(); });
  messageInputField->ValueChanged.Add(*this, &ChatingControl::OnMessageInputFieldValueChanged);
  messageInputField->EditEnded.Add(*this, [this](const std::string& text) { OnInputFieldLostFocus(text); });
  Rest();
}

template <class T>
void ChatingControl<T>::Rest() {
  buttonsContainer->SetActive(true);
  inputContainer->SetActive(false);
}

template <class T>
void ChatingControl<T>::OnWriteMessageRequest() {
  if (!messageInputField->Interactable()) return;
  messageInputField->SetText(currentText);
  if (mentionedPlayer) SetAnswerContainerActive();
  buttonsContainer->SetActive(false);
  inputContainer->SetActive(true);
  messageInputField->Activate();
}

template <class T>
void ChatingControl<T>::OnMessageInputFieldValueChanged(const std::string& text) {
  currentText = text;
  if (!returned.empty() && !text.starts_with(returned.front().text + " ")) returned.clear();
  const bool isWritten = !Engine::Trim(text).empty();
  messageText->SetText(text);
  messageText->Object().SetActive(isWritten);
  placeholderText->SetActive(!isWritten);
}

template <class T>
void ChatingControl<T>::AnswerToPlayer(std::int64_t messageId, const std::string& playerId,
                                       const std::string& playerMessage,
                                       const GameServer::IPlayerProfile& profile) {
  if (!answerContainer || !messageInputField->Interactable()) return;
  mentionedPlayer = {playerId, messageId, PlayerTexts::NameOf(profile)};
  if (useAnswers) answerController->SetData(mentionedPlayer->Nickname, playerMessage);
  OnWriteMessageRequest();
}

template <class T>
void ChatingControl<T>::OnInputFieldLostFocus(const std::string&) {
  IsSubmitNow() ? Send() : CloseWriting();
}

template <class T>
void ChatingControl<T>::Send() {
  const auto hasText = [this] { return !Engine::Trim(currentText).empty(); };
  if (!hasText()) return Rest();
  const bool isFirst = !IsSending();
  while (hasText() && messageInputField->Interactable()) BeginSending();
  if (isFirst) SendFirst();
}

template <class T>
std::string ChatingControl<T>::BeginSending() {
  if (Engine::The<Engine::Device>().HasKeyboard()) {
    outgoing.push_back(TakeFirst());
    OnWriteMessageRequest();
  } else {
    outgoing.push_back({currentText, mentionedPlayer});
    messageInputField->SetInteractable(false);
  }
  return outgoing.back().text;
}

template <class T>
void ChatingControl<T>::SendFirst() {
  const auto& [text, answered] = outgoing.front();
  ChatMessage message{.Message = text};
  if (answered) {
    message.MentionedPlayerId = answered->Id;
    message.MentionedMessageId = answered->MessageId;
  }
  feed->SendMessageRequest(message);
}

// Each message that has come back is still one of its own: if it has arrived all the same, it must not be
// said again together with others.
template <class T>
typename ChatingControl<T>::Written ChatingControl<T>::TakeFirst() {
  Written first;
  std::string rest;
  if (returned.empty()) {
    first = {currentText, std::exchange(mentionedPlayer, {})};
  } else {
    first = returned.front();
    returned.pop_front();
    rest = currentText.substr(first.text.size() + 1);
  }
  messageInputField->SetText(rest);
  if (rest.empty()) messageInputField->SetCharacterLimit(longestMessage);
  if (answerContainer && !mentionedPlayer) answerContainer->SetActive(false);
  return first;
}

// It is in the bar until it shows that it has come, also if the game has ended meanwhile. Who erases it has
// given it up.
template <class T>
bool ChatingControl<T>::SettleUnsent(const std::string& unsent, bool hasCome) {
  const bool isFirstLook = !std::exchange(hasLookedForUnsent, true);
  if (IsSending() || unsent.empty()) return false;
  const std::string& first = returned.empty() ? currentText : returned.front().text;
  if (hasCome && first == unsent) TakeFirst();
  if (!hasCome && currentText.empty() && isFirstLook) messageInputField->SetText(unsent);
  return hasCome || currentText.empty();
}

template <class T>
void ChatingControl<T>::ForgetAnswer() {
  mentionedPlayer.reset();
  returned.clear();
  if (IsSending()) outgoing.resize(1);
}

template <class T>
void ChatingControl<T>::CloseWriting() {
  mentionedPlayer.reset();
  Rest();
}

template <class T>
void ChatingControl<T>::MessageSendingSuccess() {
  Engine::The<Engine::Sound>().Play(sentSound);
  outgoing.pop_front();
  if (!messageInputField->Interactable()) {
    messageInputField->SetInteractable(true);
    messageInputField->SetText("");
    CloseWriting();
  }
  if (IsSending()) SendFirst();
}

// What waits behind it comes back too: nobody would understand it without that.
template <class T>
void ChatingControl<T>::MessageSendingFailed() {
  if (!messageInputField->Interactable()) {
    outgoing.clear();
    messageInputField->SetInteractable(true);
    return Rest();
  }
  std::string text = currentText;
  if (text.empty() && !mentionedPlayer) {
    text = outgoing.back().text;
    mentionedPlayer = outgoing.back().answered;
    outgoing.pop_back();
  }
  for (const Written& earlier : outgoing | std::views::reverse) text = earlier.text + " " + text;
  messageInputField->SetText(text);
  if (currentText != text) {
    messageInputField->SetCharacterLimit(0);  // until they are sent: it is that of a single message
    messageInputField->SetText(text);
  }
  returned = std::exchange(outgoing, {});
  if (mentionedPlayer && IsWriting()) SetAnswerContainerActive();
}

template <class T>
void ChatingControl<T>::SetAnswerContainerActive() {
  if (!answerContainer || !useAnswers) return;
  KillAnswerTween();
  answerContainer->SetActive(true);
  Engine::Animate(*answerContainer).InRealTime().Fade(*answerFader, 1, fadeStep);
}

// It moves with the keyboard, and goes with it.
template <class T>
void ChatingControl<T>::OnHeightRatioChanged(float heightRatio) {
  if (!answerContainer || !answerContainer->IsActive()) return;
  KillAnswerTween();
  const float height = std::max(0.0f, answerContainerRoot->Rect().Size().y * heightRatio);
  Engine::Animate(*answerContainer)
      .InRealTime()
      .MoveAnchored(*answerContainerRect, {answerContainerRect->Rect().AnchoredPosition().x, height},
                    transitionStep)
      .With(Engine::Ease::InOutQuad);
  auto fade = Engine::Animate(*answerContainer).InRealTime();
  fade.Fade(*answerFader, heightRatio > 0 ? 1.0f : 0.0f, fadeStep);
  if (heightRatio <= 0) fade.Call([this] { answerContainer->SetActive(false); });
}

template <class T>
void ChatingControl<T>::KillAnswerTween() {
  Engine::StopMotions(*answerContainer);
}

template class ChatingControl<ClanChatFeedItemType>;
template class ChatingControl<GlobalChatFeedItemType>;

}  // namespace Quenvale::Clans
