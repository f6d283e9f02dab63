#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// While the player writes, replaces the button that closes the screen by one that closes the keyboard. If the
// keyboard pushes the screen up, use a HeaderController instead.
class FixedCloseKeyboardButton final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, closeKeyboardButton, closeButton); }

 protected:
  void OnEnabled() override { ShowButtons(); }

 private:
  void OnFrame() override;
  void ShowButtons();

  Engine::Ref<Engine::SceneObject> closeKeyboardButton;
  Engine::Ref<Engine::SceneObject> closeButton;
  bool keyboardOpened = false;
};

// A button that closes the keyboard, and stays in view on a screen that the keyboard pushes up.
class FloatingCloseKeyboardButton final : public Engine::Component {
 public:
  void UpdatePosition(float verticalOffset);  // by how much the screen was pushed up

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, container, appearTime); }

 private:
  Engine::Ref<Engine::SceneObject> container;
  float appearTime = 0.2f;
};

}  // namespace Quenvale::Clans
