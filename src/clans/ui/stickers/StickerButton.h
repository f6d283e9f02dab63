#pragma once

#include <string>

#include "clans/modules/stickers/StickersStorage.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

struct StickerPressEventArgs {
  std::string StickerId;
  bool StickerIsOwned;
};

// A sticker in the row from which the player picks.
class StickerButton final : public Engine::Component {
 public:
  Engine::Event<const StickerPressEventArgs&> OnButtonClicked;

  void Initialize(const std::string& id) { stickerId = id; }
  void UpdateView();

  const std::string& StickerId() const { return stickerId; }
  bool StickerIsOwned() const { return FindStickers()->CheckStickerOwned(stickerId); }
  std::int32_t StickerUsageCount() const;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, stickerImage, sendStickerButton, stickerAddGraphics, lockedLook, unlockedLook);
  }

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::Image> stickerImage;
  Engine::Ref<Engine::Button> sendStickerButton;
  Engine::Ref<Engine::SceneObject> stickerAddGraphics;  // shown if the sticker is locked
  Engine::Color lockedLook;
  Engine::Color unlockedLook;
  std::string stickerId;
};

}  // namespace Quenvale::Clans
