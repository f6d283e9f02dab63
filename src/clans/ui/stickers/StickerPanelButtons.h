#pragma once

#include "canvas/CanvasGroup.h"
#include "scene/Component.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {

// The arrow that scrolls to the first locked sticker, shown while the sticker ends beyond the right edge.
class NewStickerIconController final : public Engine::Component {
 public:
  void Open() { Animate(true); }
  void Close() { Animate(false); }
  Engine::Button& ScrollToStickerButton() const { return *scrollToStickerButton; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, scrollToStickerButton, fade, openedPos, closedPos, transitionTime);
  }

 protected:
  void OnCreated() override;

 private:
  void Animate(bool open);

  Engine::Ref<Engine::Button> scrollToStickerButton;
  Engine::Ref<Engine::CanvasGroup> fade;
  float openedPos = 0;
  float closedPos = 0;
  float transitionTime = 0.2f;
  bool isOpen = false;
};

// The button that closes the sticker panel. It grows over the one that has opened it.
class StickerPanelSlidingButtonController final : public Engine::Component {
 public:
  void Open() { DoAnimation(openedHeight); }
  void Close() { DoAnimation(closedHeight); }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, openedHeight, closedHeight, transitionTime);
  }

 protected:
  void OnCreated() override;

 private:
  void DoAnimation(float height);

  float openedHeight = 0;
  float closedHeight = 0;
  float transitionTime = 0.2f;
};

}  // namespace Quenvale::Clans
