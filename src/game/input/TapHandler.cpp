#include "game/input/TapHandler.h"

#include "application/Application.h"
#include "input/Input.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<TapHandler> tapHandlerType;

}  // namespace

void TapHandler::OnClickCallback() {
  Engine::PointerEvent event;
  event.position = event.pressPosition = Engine::The<Engine::Input>().PointerPosition();
  Clicked.Raise(event);
}

// The base class counts the fingers, so it gets every event, even if the object can't be used.
void TapHandler::OnPointerDown(const Engine::PointerEvent& event) {
  Selectable::OnPointerDown(event);
  Tell(TapApplied, event);
}

void TapHandler::OnPointerUp(const Engine::PointerEvent& event) {
  Selectable::OnPointerUp(event);
  Tell(TapReleased, event);
  if (clickOnTapRelease) Tell(Clicked, event);
}

void TapHandler::OnPointerClick(const Engine::PointerEvent& event) {
  if (!clickOnTapRelease) Tell(Clicked, event);
}

void TapHandler::OnPointerEnter(const Engine::PointerEvent& event) {
  Selectable::OnPointerEnter(event);
  Tell(TapEntered, event);
}

void TapHandler::OnPointerExit(const Engine::PointerEvent& event) {
  Selectable::OnPointerExit(event);
  Tell(TapExited, event);
}

void TapHandler::Tell(const Engine::Event<const Engine::PointerEvent&>& event,
                      const Engine::PointerEvent& pointer) {
  if (TakesInput()) event.Raise(pointer);
}

void TapHandler::Describe(Engine::Fields& field) {
  Selectable::Describe(field);
  ENGINE_FIELDS(field, clickOnTapRelease);
}

}  // namespace Quenvale::Emberfield
