#include "clans/ui/stickers/StickerButton.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<StickerButton> stickerButtonType;

}  // namespace

void StickerButton::OnCreated() {
  sendStickerButton->Clicked.Add(*this, [this] { OnButtonClicked.Raise({stickerId, StickerIsOwned()}); });
}

void StickerButton::UpdateView() {
  const StickerData* sticker = FindStickers()->GetStickerData(stickerId);
  if (sticker) stickerImage->SetSprite(sticker->Picture);
  stickerImage->SetColor(StickerIsOwned() ? unlockedLook : lockedLook);
  stickerAddGraphics->SetActive(!StickerIsOwned());
}

std::int32_t StickerButton::StickerUsageCount() const {
  const OwnedSticker* owned = FindStickers()->GetOwnedSticker(stickerId);
  return owned ? owned->UsageCount : 0;
}

}  // namespace Quenvale::Clans
