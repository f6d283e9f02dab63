#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {

// Registers the receivers of all open scenes with the drop system, even those that are still hidden.
class DropItemSystemRegistrator final : public Engine::Component {
 protected:
  void OnStart() override;
};

}  // namespace Quenvale::Emberfield::Model
