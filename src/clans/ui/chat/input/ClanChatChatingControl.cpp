#include "clans/ui/chat/input/ClanChatChatingControl.h"

#include "clans/ui/chat/feed/FeedController.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<AnswerController> answerControllerType;
const Engine::ComponentType<ClanChatChatingControl> clanChatChatingControlType;

}  // namespace

void ClanChatChatingControl::OnCreated() {
  ChatingControl::OnCreated();
  openStickerPanelButton->Object().SetActive(FindStickers());
  openStickerPanelButton->Clicked.Add(*this, [this] { stickerPanelController->OpenPanel({}); });
  stickerPanelController->OnStickerMessageSent.Add(*this,
                                                   [this](bool isSent) { Feed().OnStickerSent(isSent); });
}

void ClanChatChatingControl::OnWriteMessageRequest() {
  stickerPanelController->HideGraphics();
  ChatingControl::OnWriteMessageRequest();
}

void ClanChatChatingControl::Rest() {
  ChatingControl::Rest();
  stickerPanelController->ShowGraphics();
}

}  // namespace Quenvale::Clans
