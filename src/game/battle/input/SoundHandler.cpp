#include "game/battle/input/SoundHandler.h"

#include "game/battle/input/InputHandler.h"
#include "game/model/IGameMediator.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<SoundHandler> componentType;

}  // namespace

void SoundHandler::Init(Model::IGameMediator& gameMediator, bool pressable) {
  isPressable = pressable;
  clicks.Remove();
  auto& button = Object().Get<InputHandler>();
  if (!button.SoundEnabled()) return;
  clicks = button.Clicked().Add(*this, [this, &gameMediator](auto&) {
    PlaySound(gameMediator);
    SetPressed();
  });
}

void SoundHandler::SetPressed() {
  if (isPressable) isPressed = !isPressed;
}

void SoundHandler::PlaySound(Model::IGameMediator& gameMediator) const {
  if (!isPressed) gameMediator.SoundManager().PlaySound(type);
}

void SoundHandler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type);
}

}  // namespace Quenvale::Emberfield
