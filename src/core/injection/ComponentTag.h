#pragma once

#include "scene/SceneObject.h"

namespace Quenvale::GameCore {

// A mark in scenes and templates for those who make them; it is gone as soon as its object is created.
class ComponentTag final : public Engine::Component {
 protected:
  void OnCreated() override { Engine::Destroy(*this); }
};

}  // namespace Quenvale::GameCore
