#pragma once

#include <string>

#include "core/drops/DropItemSystem.h"
#include "events/Event.h"

namespace Quenvale::GameCore::DropItems {

// The target of flying reward icons, such as a counter. Registers itself with the drop system.
class DropItemReceiver : public Engine::Component {
 public:
  Engine::Event<> OnItemDelivered;  // for each icon

  virtual std::string DropTag() const = 0;
  virtual bool TypeEquals(const DropItemData& itemData) const = 0;  // whether it receives such drops

  // In pixels of the screen.
  Engine::Vector2 DropPosition() const;
  void ItemDelivered() { OnItemDelivered.Raise(); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  bool unregisterOnDisable = false;
  bool autoregister = true;
  Engine::OptionalRef<Engine::Camera> targetCamera;  // the camera that sees a receiver in the world
  Engine::Ref<DropItemSystem> system;
  bool registered = false;
};

}  // namespace Quenvale::GameCore::DropItems
