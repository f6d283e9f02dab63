#pragma once

#include "game/input/InputHandler.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Battle {

// Shows how far it is to the boss, or the button that calls him back after he has fled.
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
