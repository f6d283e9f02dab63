#pragma once

#include "game/input/InputHandler.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Battle {

// The way to the boss, or, once he has fled, the button that calls him back.
class BottomContainer final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void UpdateView();

  Engine::Ref<Engine::SceneObject> waveCounter;
  Engine::Ref<InputHandler> summonBossButton;
};

}  // namespace Quenvale::Emberfield::UI::Battle
