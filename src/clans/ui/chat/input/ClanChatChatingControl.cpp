#include "clans/ui/chat/input/ClanChatChatingControl.h"

#include "clans/ui/chat/feed/FeedController.h"
#include "scene/ComponentType.h"
#include "text/Unicode.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<AnswerController> answerControllerType;
const Engine::ComponentType<ClanChatChatingControl> clanChatChatingControlType;

}  // namespace

void ClanChatChatingControl::OnCreated() {
  ChatingControl::OnCreated();
  InputField().ValueChanged.Add(*this, &ClanChatChatingControl::OnMessageInputFieldValueChanged);
  openStickerPanelButton->Object().SetActive(FindStickers());
  openStickerPanelButton->Clicked.Add(*this, [this] { stickerPanelController->OpenPanel({}); });
  stickerPanelController->OnStickerMessageSent.Add(*this,
                                                   [this](bool isSent) { Feed().OnStickerSent(isSent); });
}

void ClanChatChatingControl::OnWriteMessageRequest() {
  InputField().SetText(currentText);
  stickerPanelController->HideGraphics();
  ChatingControl::OnWriteMessageRequest();
}

void ClanChatChatingControl::Rest() {
  ChatingControl::Rest();
  stickerPanelController->ShowGraphics();
}

void ClanChatChatingControl::OnMessageInputFieldValueChanged(const std::string& text) {
  currentText = text;
  const bool isWritten = !Engine::Trim(text).empty();
  messageText->SetText(text);
  messageText->Object().SetActive(isWritten);
  placeholderText->SetActive(!isWritten);
}

}  // namespace Quenvale::Clans
