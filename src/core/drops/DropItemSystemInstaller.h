#pragma once

#include "core/drops/DropItemSystem.h"

namespace Quenvale::GameCore::DropItems {

// Stands on the root of a template that holds a drop system, or parts of one.
class DropItemSystemInstaller : public Engine::Component {
 public:
  const Engine::Ref<DropItemSystem>& System() const { return system; }
  // Called on each new copy of that template.
  virtual void PostInstall() { Engine::Destroy(*this); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, system); }

 private:
  Engine::Ref<DropItemSystem> system;
};

}  // namespace Quenvale::GameCore::DropItems
