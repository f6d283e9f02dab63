#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// While the keyboard pushes a panel up, the panel's close button gives way to one that closes the keyboard.
class HeaderController final : public Engine::Component {
 public:
  // `verticalOffset`: how far the panel has moved up.
  void UpdateActualButton(float verticalOffset) { CloseButtonSetActive(verticalOffset <= 0); }
  void CloseButtonSetActive(bool active);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, closeButton, closeChatButton); }

 private:
  Engine::Ref<Engine::SceneObject> closeButton;
  Engine::Ref<Engine::SceneObject> closeChatButton;  // needs no handler: any press closes the keyboard
};

}  // namespace Quenvale::Clans
