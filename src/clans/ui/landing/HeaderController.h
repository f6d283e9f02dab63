#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

// While the player writes, the button that closes the landing gives way to one that puts the keyboard away.
class HeaderController final : public Engine::Component {
 public:
  // By how much the landing has made room for the keyboard.
  void UpdateActualButton(float verticalOffset) { CloseButtonSetActive(verticalOffset <= 0); }
  void CloseButtonSetActive(bool active);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, closeButton, closeChatButton); }

 private:
  Engine::Ref<Engine::SceneObject> closeButton;
  Engine::Ref<Engine::SceneObject> closeChatButton;  // any press ends an edit, and so does one here
};

}  // namespace Quenvale::Clans
