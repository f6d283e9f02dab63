#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Toggle.h"

namespace Quenvale::GameCore::Views {

// Shows an item while a toggle is on, or while it is off if `isInverse`. "Activity" means that the item is
// shown.
class ToggledItem final : public Engine::Component {
 public:
  Engine::Event<bool> OnValueChanged;  // the activity

  bool GetActivity() const { return IsOn() != isInverse; }
  // Raises OnValueChanged even if nothing changes, and twice if something does.
  void SetActivity(bool isActive);

  bool IsOn() const { return toggle->IsOn(); }
  bool IsInverse() const { return isInverse; }
  bool Interactable() const { return toggle->Interactable(); }
  void SetInteractable(bool value) { toggle->SetInteractable(value); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void ShowActivity();

  Engine::Ref<Engine::Toggle> toggle;
  Engine::Ref<Engine::SceneObject> item;
  bool isInverse = false;
};

}  // namespace Quenvale::GameCore::Views
