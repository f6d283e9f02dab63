#include "clans/ui/stickers/StickerPanelController.h"

#include <algorithm>

#include "canvas/Layout.h"
#include "clans/service/core/ClansFeature.h"
#include "events/Bound.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<StickerPanelController> stickerPanelControllerType;

}  // namespace

void StickerPanelController::Describe(Engine::Fields& field) {
  BottomPanelController::Describe(field);
  ENGINE_FIELDS(field, graphicsFade, stickersController, stickersFade, closeButtonController, scroll,
                autoScrollOffset, autoScrollTime, scrollStartPos, newStickerController,
                stickersBuyController);
}

void StickerPanelController::OnCreated() {
  BottomPanelController::OnCreated();
  StickersStorage* storage = FindStickers();
  if (!storage) return;  // the panel never opens
  storage->OnStickersUpdated.Add(*this, [this](const auto&) { UpdateView(); });
  stickersController->OnStickerClicked.Add(*this, &StickerPanelController::OnStickerClicked);
  stickersBuyController->OnBuyButtonClicked.Add(*this, &StickerPanelController::BuyButtonClicked);
  newStickerController->ScrollToStickerButton().Clicked.Add(*this, [this] { ScrollToFirstLockedSticker(); });
  scroll->ValueChanged.Add(*this, [this](auto&&) { NewStickerIconCheck(); });
  UpdateView();
}

void StickerPanelController::OpenPanel(GameCore::Block<> onClose) {
  BottomPanelController::OpenPanel(std::move(onClose));
  scroll->SetNormalizedPosition(scrollStartPos);
  stickersBuyController->ClosePanel();
  closeButtonController->Open();
}

void StickerPanelController::ClosePanel() {
  BottomPanelController::ClosePanel();
  closeButtonController->Close();
}

void StickerPanelController::SetGraphics(bool isShown) {
  graphicsFade->SetAlpha(isShown ? 1 : 0);
  graphicsFade->SetCatchesInput(isShown);
}

void StickerPanelController::UpdateView() {
  stickersController->UpdateView();
  if (PanelIsOpen()) NewStickerIconCheck();
}

// Until the server has answered, the row is pale and sends nothing else.
void StickerPanelController::OnStickerClicked(const StickerPressEventArgs& args) {
  if (!args.StickerIsOwned) return stickersBuyController->TryOpenBuyPanel(args.StickerId);
  if (std::exchange(isSending, true)) return;
  stickersFade->SetAlpha(0.5f);
  TheClans().SendSticker(args.StickerId, Engine::Bound(*this, [this](bool isSent) { FinishSending(isSent); }),
                         Engine::Bound(*this, [this](auto&&...) { FinishSending(false); }));
}

void StickerPanelController::FinishSending(bool isSent) {
  isSending = false;
  stickersFade->SetAlpha(1);
  if (isSent) ClosePanel();
  OnStickerMessageSent.Raise(isSent);
}

void StickerPanelController::BuyButtonClicked(const std::string& stickerId) {
  const auto close = [this](auto&&...) { stickersBuyController->ClosePanel(); };
  FindStickers()->TryBuySticker(stickerId, Engine::Bound(*this, close), Engine::Bound(*this, close));
}

// Where the first locked sticker ends in the row; empty if the player has them all.
std::optional<float> StickerPanelController::GetFirstLockedSticker() const {
  const auto& buttons = stickersController->StickerButtons();
  const auto isLocked = [](const auto& button) { return !button->StickerIsOwned(); };
  const auto locked = std::ranges::find_if(buttons, isLocked);
  if (locked == buttons.end()) return {};
  Engine::LayOutNow(scroll->Content().Object());
  const auto& rect = (*locked)->Object().Rect();
  return rect.AnchoredPosition().x + rect.Size().x;
}

void StickerPanelController::NewStickerIconCheck() {
  const auto end = GetFirstLockedSticker();
  const bool isBeyond = end && scroll->Viewport().Size().x < scroll->Content().AnchoredPosition().x + *end;
  isBeyond ? newStickerController->Open() : newStickerController->Close();
}

// Locks the row while it scrolls by itself.
void StickerPanelController::ScrollToFirstLockedSticker() {
  const auto end = GetFirstLockedSticker();
  if (!end) return;
  const auto setFree = [this](bool isFree) {
    scroll->StopMovement();
    scroll->SetEnabled(isFree);
    newStickerController->ScrollToStickerButton().SetInteractable(isFree);
  };
  newStickerController->Close();
  setFree(false);
  Engine::RectTransform& content = scroll->Content();
  const float width = scroll->Viewport().Size().x;
  const float lowest = std::min(0.0f, width - content.Size().x);
  const float target = std::clamp(width - *end - autoScrollOffset, lowest, 0.0f);
  Engine::StopMotions(*scroll);
  Engine::Animate(*scroll)
      .InRealTime()
      .MoveAnchored(content.Object(), {target, content.AnchoredPosition().y}, autoScrollTime)
      .With(Engine::Ease::InOutQuint)
      .WhenDone([this, setFree] {
        setFree(true);
        NewStickerIconCheck();
      });
}

}  // namespace Quenvale::Clans
