#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Amulet {

// Keeps the content of a scrolling view as high as the view, but at least `minHeight`.
class ContainerScaler final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, viewPort, content, minHeight); }

 private:
  void OnFrame() override;

  Engine::Ref<Engine::SceneObject> viewPort;
  Engine::Ref<Engine::SceneObject> content;
  std::int32_t minHeight = 400;
};

}  // namespace Quenvale::Emberfield::UI::Amulet
