#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Toggle.h"

namespace Quenvale::GameCore::Views {

// Shows an item while a toggle is on, or while it is off if it is inverse. That is its activity.
class ToggledItem final : public Engine::Component {
 public:
  Engine::Event<bool> OnValueChanged;  // the activity

  bool GetActivity() const { return IsOn() != isInverse; }
  // Listeners hear of it also if nothing changes.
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
