#include "game/input/TapInput.h"

#include <stdexcept>

#include "application/Application.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "game/battle/world/ServiceContainer.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<TapInput> tapInputType;

}  // namespace

void TapInput::OnStart() {
  const auto* services =
      GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Get<ServiceContainer>();
  if (!services) throw std::runtime_error("There is no battle to tap in");
  inputService = &services->Get<InputService>();
  worldCameraController = Engine::The<Engine::Scenes>().FindFirst<WorldCameraController>();
  tapRegister->Clicked().Add(*this, &TapInput::OnButtonUp);
}

void TapInput::OnButtonUp(const Engine::PointerEvent& event) {
  if (!isAble) return SetAble(true);

  const Engine::Vector2 position = worldCameraController->Camera().ToWorld(event.position);
  inputService->RegisterInput({InputType::Tap, position, worldCameraController->Offset()});
}

void TapInput::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, tapRegister);
}

}  // namespace Quenvale::Emberfield::ECS
