#pragma once

#include "scene/Component.h"

namespace ToolsCollection {

// Lets a scene or a template say that its object stays when another scene is loaded.
class PersistentObject final : public Engine::Component {
  void OnCreated() override;
};

}  // namespace ToolsCollection
