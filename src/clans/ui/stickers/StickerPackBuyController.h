#pragma once

#include <string>

#include "clans/modules/stickers/StickersStorage.h"
#include "clans/ui/kit/BottomPanelController.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// Offers a sticker that the player hasn't got.
class StickerPackBuyController final : public BottomPanelController {
 public:
  Engine::Event<const std::string&> OnBuyButtonClicked;  // the sticker's id

  void TryOpenBuyPanel(const std::string& id);

  void Describe(Engine::Fields& field) override {
    BottomPanelController::Describe(field);
    ENGINE_FIELDS(field, previewImage, priceText, buyButton);
  }

 protected:
  void OnCreated() override;

 private:
  void OpenBuyPanel(const StickerData& sticker);

  Engine::Ref<Engine::Image> previewImage;
  Engine::Ref<Engine::Text> priceText;
  Engine::Ref<Engine::Button> buyButton;
  std::string stickerId;
};

}  // namespace Quenvale::Clans
