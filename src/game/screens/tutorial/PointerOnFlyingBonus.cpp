#include "game/screens/tutorial/PointerOnFlyingBonus.h"

#include "application/Application.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"
#include "script/ScreenReport.h"

namespace Quenvale::Emberfield::UI::Tutorial {
namespace {

const Engine::ComponentType<PointerOnFlyingBonus> pointerOnFlyingBonusType;

}  // namespace

void PointerOnFlyingBonus::OnStart() {
  spawner = Engine::The<Engine::Scenes>().FindFirst<ECS::FlyingBonusSpawner>();
  camera = Engine::The<Engine::Scenes>().FindFirst<ECS::WorldCameraController>();
}

void PointerOnFlyingBonus::OnLateFrame() {
  const ECS::FlyingBonusController* bonus = spawner->ControllerInstance();
  const bool canBeTapped = bonus && Engine::FindTapPoint(bonus->Object());
  pointer->SetAlpha(canBeTapped ? 1 : 0);
  if (!canBeTapped) return;
  const Engine::Vector3 place = bonus->Object().GetTransform().Position();
  pointer->Object().Rect().SetPosition(camera->Camera().ToScreen({place.x + offset.x, place.y + offset.y}));
}

}  // namespace Quenvale::Emberfield::UI::Tutorial
