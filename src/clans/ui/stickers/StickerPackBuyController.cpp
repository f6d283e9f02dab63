#include "clans/ui/stickers/StickerPackBuyController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<StickerPackBuyController> stickerPackBuyControllerType;

}  // namespace

void StickerPackBuyController::OnCreated() {
  BottomPanelController::OnCreated();
  buyButton->Clicked.Add(*this, [this] {
    buyButton->SetInteractable(false);  // a second press would ask the player again
    OnBuyButtonClicked.Raise(stickerId);
  });
}

void StickerPackBuyController::TryOpenBuyPanel(const std::string& id) {
  const StickersStorage& storage = *FindStickers();
  const StickerData* sticker = storage.GetStickerData(id);
  if (!sticker || storage.CheckStickerOwned(id)) return ClosePanel();
  stickerId = id;
  OpenBuyPanel(*sticker);
}

void StickerPackBuyController::OpenBuyPanel(const StickerData& sticker) {
  previewImage->SetSprite(sticker.Picture);
  priceText->SetText(std::to_string(sticker.Price));
  buyButton->SetInteractable(true);
  OpenPanel({});
}

}  // namespace Quenvale::Clans
