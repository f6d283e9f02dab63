#pragma once

#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "widgets/Button.h"

namespace Host {

// A store below the framework's panels, with free tickets. The buttons "back" and "leave" close it, but only
// "back" calls `onBack`.
class HostStore final : public Engine::Component {
 public:
  static void Open(Quenvale::GameCore::Block<> onBack);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, ticket, back, leave); }

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::Button> ticket;
  Engine::Ref<Engine::Button> back;
  Engine::Ref<Engine::Button> leave;
  Quenvale::GameCore::Block<> onBack;
};

}  // namespace Host
