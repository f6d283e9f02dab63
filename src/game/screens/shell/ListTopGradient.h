#pragma once

#include "scene/SceneObject.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Emberfield::UI {

// Shades the upper edge of a list while there are more rows above.
class ListTopGradient final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::SceneObject> multiplierGradient;
};

}  // namespace Quenvale::Emberfield::UI
