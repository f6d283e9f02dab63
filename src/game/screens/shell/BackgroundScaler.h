#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI {

// Lays out its content before the player sees it for the first time.
class BackgroundScaler final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, content); }

 protected:
  void OnStart() override;

 private:
  Engine::Ref<Engine::SceneObject> content;
};

}  // namespace Quenvale::Emberfield::UI
