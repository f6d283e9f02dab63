#pragma once

#include "game/battle/input/InputHandler.h"
#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::Emberfield {

// A panel over a screen, which its close button and the back key close.
class ModalScreen : public Engine::Component, public GameCore::Features::BackPress::IBackPressListener {
 public:
  void Open();
  void Close();
  bool OnBackPress() override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, closeButton); }

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  Engine::Ref<InputHandler> closeButton;  // may be missing
};

}  // namespace Quenvale::Emberfield
