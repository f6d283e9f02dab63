#pragma once

#include <vector>

#include "clans/ui/stickers/StickerButton.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// The row of all stickers that the player may see: first those that he sends most, last those that he can
// buy.
class StickerPackController final : public Engine::Component {
 public:
  Engine::Event<const StickerPressEventArgs&> OnStickerClicked;

  // Also adds buttons for new stickers.
  void UpdateView();
  // In the order of the row.
  const std::vector<Engine::Ref<StickerButton>>& StickerButtons() const { return stickerButtons; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, stickerButton); }

 private:
  Engine::Ref<StickerButton> ButtonOf(const StickerData& sticker);

  Engine::Template stickerButton;
  std::vector<Engine::Ref<StickerButton>> stickerButtons;
};

}  // namespace Quenvale::Clans
