#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Battle {

class WaveCounterPoint final : public Engine::Component {
 public:
  enum class State { Empty, Current, Completed };
  void Show(State state);

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::SceneObject> current;
  Engine::Ref<Engine::SceneObject> completed;
};

}  // namespace Quenvale::Emberfield::UI::Battle
