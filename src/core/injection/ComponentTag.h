#pragma once

#include "scene/SceneObject.h"

namespace Quenvale::GameCore {

// Marks an object for the designers of scenes and templates. Removes itself as soon as the object is created.
class ComponentTag final : public Engine::Component {
 protected:
  void OnCreated() override { Engine::Destroy(*this); }
};

}  // namespace Quenvale::GameCore
