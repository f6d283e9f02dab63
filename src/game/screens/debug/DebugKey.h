#pragma once

#include "scene/Component.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::UI::Debug {

// Opens the panel with which the game is tested, and closes it again, at the key F1.
class DebugKey final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, panel); }

 protected:
  void OnStart() override;

 private:
  void Toggle();

  Engine::Template panel;  // with a DebugModeController
  Engine::Ref<Engine::SceneObject> shown;
};

}  // namespace Quenvale::Emberfield::UI::Debug
