#include "clans/ui/chat/input/ChatingControl.h"

#include <algorithm>
#include <utility>

#include "application/Application.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "clans/ui/chat/feed/FeedController.h"
#include "clans/ui/kit/PlayerTexts.h"
#include "device/Device.h"
#include "input/Input.h"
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
  writeMessageButton->Clicked.Add(*this, [this] { OnWriteMessageRequest(); });
  messageInputField->ValueChanged.Add(*this, &ChatingControl::OnMessageInputFieldValueChanged);
  messageInputField->EditEnded.Add(*this, [this](const std::string& text) { OnInputFieldLostFocus(text); });
  Rest();
}

template <class T>
void ChatingControl<T>::Rest() {
  isSending = false;
  messageInputField->SetInteractable(true);
  buttonsContainer->SetActive(true);
  inputContainer->SetActive(false);
}

template <class T>
void ChatingControl<T>::OnWriteMessageRequest() {
  if (isSending) return;
  messageInputField->SetText(currentText);
  if (mentionedPlayer) SetAnswerContainerActive();
  buttonsContainer->SetActive(false);
  inputContainer->SetActive(true);
  messageInputField->Activate();
}

template <class T>
void ChatingControl<T>::OnMessageInputFieldValueChanged(const std::string& text) {
  currentText = text;
  const bool isWritten = !Engine::Trim(text).empty();
  messageText->SetText(text);
  messageText->Object().SetActive(isWritten);
  placeholderText->SetActive(!isWritten);
}

template <class T>
void ChatingControl<T>::AnswerToPlayer(std::int64_t messageId, const std::string& playerId,
                                       const std::string& playerMessage,
                                       const GameServer::IPlayerProfile& profile) {
  if (!answerContainer || isSending) return;
  mentionedPlayer = {playerId, messageId, PlayerTexts::NameOf(profile)};
  if (useAnswers) answerController->SetData(mentionedPlayer->Nickname, playerMessage);
  OnWriteMessageRequest();
}

template <class T>
void ChatingControl<T>::BeginSending() {
  isSending = true;
  messageInputField->SetInteractable(false);
  writesOn = Engine::The<Engine::Device>().HasKeyboard();  // the one on the screen goes with the message
}

// Who presses something while his message goes out may be elsewhere when it has.
template <class T>
void ChatingControl<T>::OnFrame() {
  if (Engine::The<Engine::Input>().HasTouchBegun()) writesOn = false;
}

template <class T>
void ChatingControl<T>::OnInputFieldLostFocus(const std::string& text) {
  IsSubmitNow() ? Send(text) : CloseWriting();
}

template <class T>
void ChatingControl<T>::Send(const std::string& text) {
  BeginSending();
  ChatMessage message{.Message = text};
  if (mentionedPlayer) {
    message.MentionedPlayerId = mentionedPlayer->Id;
    message.MentionedMessageId = mentionedPlayer->MessageId;
  }
  feed->SendMessageRequest(message);
}

// It is in the bar until it shows that it has come, also if the game has ended meanwhile. Who erases it has
// given it up.
template <class T>
bool ChatingControl<T>::SettleUnsent(const std::string& unsent, bool hasCome) {
  const bool isFirstLook = !std::exchange(hasLookedForUnsent, true);
  if (isSending || unsent.empty()) return false;
  const std::string written = messageInputField->GetText();
  if (hasCome && written == unsent) messageInputField->SetText("");
  if (!hasCome && written.empty() && isFirstLook) messageInputField->SetText(unsent);
  return hasCome || messageInputField->GetText().empty();
}

template <class T>
void ChatingControl<T>::CloseWriting() {
  mentionedPlayer.reset();
  Rest();
}

template <class T>
void ChatingControl<T>::MessageSendingSuccess() {
  Engine::The<Engine::Sound>().Play(sentSound);
  messageInputField->SetText("");
  CloseWriting();
  if (writesOn) OnWriteMessageRequest();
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
