#include "game/input/InputHandler.h"

#include <stdexcept>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield {
namespace {

const Engine::ComponentType<InputHandler> inputHandlerType;

template <class Handler>
Handler& FindOrAdd(const InputHandler& input) {
  const auto found = input.Object().Find<Handler>();
  return found ? *found : input.Object().Add<Handler>();
}

}  // namespace

TapHandler* InputHandler::TapHandler() {
  if (!tapsEnabled) return nullptr;
  if (tapHandler) return tapHandler.Find();
  auto& found = FindOrAdd<Emberfield::TapHandler>(*this);
  tapHandler = found;
  PassOn(found.Clicked, taps.clicked);
  PassOn(found.TapApplied, taps.applied);
  PassOn(found.TapReleased, taps.released);
  PassOn(found.TapEntered, taps.entered);
  PassOn(found.TapExited, taps.exited);
  return &found;
}

DragHandler* InputHandler::DragHandler() {
  if (!dragEnabled) return nullptr;
  if (dragHandler) return dragHandler.Find();
  auto& found = FindOrAdd<Emberfield::DragHandler>(*this);
  dragHandler = found;
  PassOn(found.Dragging, drags.dragging);
  PassOn(found.DragStarted, drags.started);
  PassOn(found.DragEnded, drags.ended);
  return &found;
}

InputHandler::Taps& InputHandler::TapSignals() {
  if (!TapHandler()) throw std::logic_error('"' + Object().Path() + "\" takes no taps");
  return taps;
}

InputHandler::Drags& InputHandler::DragSignals() {
  if (!DragHandler()) throw std::logic_error('"' + Object().Path() + "\" takes no drags");
  return drags;
}

void InputHandler::PassOn(PointerSignal& from, PointerSignal& to) {
  from.Add(*this, [this, &to](const Engine::PointerEvent& event) {
    if (Enabled()) to.Raise(event);
  });
}

void InputHandler::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, tapsEnabled, dragEnabled);
}

}  // namespace Quenvale::Emberfield
