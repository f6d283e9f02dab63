#include "game/input/SoundHandler.h"

#include "game/input/InputHandler.h"
#include "game/model/IGameMediator.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<SoundHandler> soundHandlerType;

}  // namespace

void SoundHandler::OnCreated() {
  auto& button = Object().Get<InputHandler>();
  button.Clicked().Add(*this, [this, &button](auto&) {
    if (!button.SoundEnabled()) return;
    PlaySound();
    SetPressed();
  });
}

void SoundHandler::SetPressed() {
  if (isPressable) isPressed = !isPressed;
}

void SoundHandler::PlaySound() const {
  if (!isPressed) TheGame().SoundManager().PlaySound(type);
}

void SoundHandler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, type, isPressable);
}

}  // namespace Quenvale::Emberfield
