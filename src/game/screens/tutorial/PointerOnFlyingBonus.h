#pragma once

#include "canvas/CanvasGroup.h"
#include "game/battle/views/FlyingBonusSpawner.h"
#include "game/battle/views/WorldCameraController.h"

namespace Quenvale::Emberfield::UI::Tutorial {

// Keeps the pointer at the chest that flies over the battle, and hides it while the chest can't be tapped.
class PointerOnFlyingBonus final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, pointer, offset); }

 protected:
  void OnStart() override;

 private:
  void OnLateFrame() override;

  Engine::Ref<Engine::CanvasGroup> pointer;
  Engine::Vector2 offset;  // from the chest, in the world
  Engine::Ref<ECS::FlyingBonusSpawner> spawner;
  Engine::Ref<ECS::WorldCameraController> camera;
};

}  // namespace Quenvale::Emberfield::UI::Tutorial
