#pragma once

#include "canvas/CanvasGroup.h"
#include "game/input/InputHandler.h"
#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::Emberfield {

// A panel over a screen, which its close button and the back key close.
class ModalScreen : public Engine::Component, public GameCore::Features::BackPress::IBackPressListener {
 public:
  void Open();
  void Close();
  // Closes it after a purchase. It fades and takes no more presses, but still catches them: the second one of
  // a hasty finger would hit what lies below.
  void FadeOut();
  bool OnBackPress() override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, closeButton); }

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  Engine::OptionalRef<InputHandler> closeButton;
  Engine::OptionalRef<Engine::CanvasGroup> group;
};

}  // namespace Quenvale::Emberfield
