#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {

// Stands in a scene and makes its receivers known to the drop system, also those that are still hidden.
class DropItemSystemRegistrator final : public Engine::Component {
 protected:
  void OnStart() override;
};

}  // namespace Quenvale::Emberfield::Model
