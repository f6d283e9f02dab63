#include "clans/ui/chat/input/ClanChatChatingControl.h"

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
}

void ClanChatChatingControl::OnWriteMessageRequest() {
  InputField().SetText(currentText);
  ChatingControl::OnWriteMessageRequest();
}

void ClanChatChatingControl::OnMessageInputFieldValueChanged(const std::string& text) {
  currentText = text;
  const bool isWritten = !Engine::Trim(text).empty();
  messageText->SetText(text);
  messageText->Object().SetActive(isWritten);
  placeholderText->SetActive(!isWritten);
}

}  // namespace Quenvale::Clans
