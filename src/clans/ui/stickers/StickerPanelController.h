#pragma once

#include <optional>

#include "clans/ui/kit/BottomPanelController.h"
#include "clans/ui/stickers/StickerPackBuyController.h"
#include "clans/ui/stickers/StickerPackController.h"
#include "clans/ui/stickers/StickerPanelButtons.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Clans {

// The stickers above the input bar of the clan's chat. A tap sends one, or leads to its purchase.
class StickerPanelController final : public BottomPanelController {
 public:
  Engine::Event<bool> OnStickerMessageSent;  // false: it has failed

  void OpenPanel(GameCore::Block<> onClose) override;
  void ClosePanel() override;
  // The panel is invisible while the player writes.
  void ShowGraphics() { SetGraphics(true); }
  void HideGraphics() { SetGraphics(false); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void PostOpenPanelRoutine() override { NewStickerIconCheck(); }

 private:
  void SetGraphics(bool isShown);
  void UpdateView();
  void OnStickerClicked(const StickerPressEventArgs& args);
  void FinishSending(bool isSent);
  void BuyButtonClicked(const std::string& stickerId);
  std::optional<float> GetFirstLockedSticker() const;
  void NewStickerIconCheck();
  void ScrollToFirstLockedSticker();

  Engine::Ref<Engine::CanvasGroup> graphicsFade;
  Engine::Ref<StickerPackController> stickersController;
  Engine::Ref<Engine::CanvasGroup> stickersFade;
  Engine::Ref<StickerPanelSlidingButtonController> closeButtonController;
  Engine::Ref<Engine::ScrollView> scroll;
  float autoScrollOffset = 0;  // space beside the sticker after ScrollToFirstLockedSticker
  float autoScrollTime = 1;
  Engine::Vector2 scrollStartPos{0, 1};
  Engine::Ref<NewStickerIconController> newStickerController;
  Engine::Ref<StickerPackBuyController> stickersBuyController;
  bool isSending = false;
};

}  // namespace Quenvale::Clans
