#pragma once

#include "canvas/CanvasGroup.h"
#include "scene/Component.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {

// The arrow that leads to the first sticker to buy, while that lies beyond the end of what is seen.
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

// Closes the panel. It grows out of the panel over the button that has opened it.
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
