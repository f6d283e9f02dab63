// Lets presses through a panel over the battle if they are near the flying chest, or while the chest falls.

#include "application/Application.h"
#include "game/battle/views/FlyingBonusSpawner.h"
#include "game/battle/views/WorldCameraController.h"
#include "input/PointerEvents.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

class FlyingBonusFirst final : public Engine::Component, public Engine::PressFilter {
 public:
  bool TakesPressAt(Engine::Vector2 screenPoint) const override {
    const auto* bonus = spawner ? spawner->ControllerInstance() : nullptr;
    return !bonus || !camera || !bonus->MayBeMeant(camera->Camera().ToWorld(screenPoint));
  }

 protected:
  void OnStart() override {
    spawner = Engine::The<Engine::Scenes>().FindFirst<ECS::FlyingBonusSpawner>();
    camera = Engine::The<Engine::Scenes>().FindFirst<ECS::WorldCameraController>();
  }

 private:
  Engine::Ref<ECS::FlyingBonusSpawner> spawner;
  Engine::Ref<ECS::WorldCameraController> camera;
};

const Engine::ComponentType<FlyingBonusFirst> flyingBonusFirstType;

}  // namespace
}  // namespace Quenvale::Emberfield::UI::Battle
