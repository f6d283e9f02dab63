#include "input/Pointer.h"

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/Graphic.h"
#include "input/Input.h"
#include "pictures/WorldGraphics.h"

namespace Engine {
namespace {

// Canvases lie in front of the world.
SceneObject* FindHit(Vector2 point) {
  if (const auto graphic = The<Canvases>().FindHit(point)) return &graphic->Object();
  if (const auto graphic = The<WorldGraphics>().FindHit(point)) return &graphic->Object();
  return nullptr;
}

bool AreOnSameObject(const Handlers& some, const Handlers& others) {
  return !some.empty() && !others.empty() && some.front() && others.front() &&
         &some.front()->Object() == &others.front()->Object();
}

// A press elsewhere ends the edit of a text, before the pressed button reacts.
void TakeFocusFromOthers(const SceneObject* hit) {
  Input& input = The<Input>();
  const SceneObject* focus = input.Focus();
  if (focus && !(hit && hit->IsBelow(*focus))) input.SetFocus(nullptr);
}

}  // namespace

void Pointer::Press(Vector2 point) {
  LetGo();
  event.position = event.pressPosition = point;
  event.delta = {};
  event.pressed = FindHit(point);
  held = true;
  TakeFocusFromOthers(event.pressed.Find());
  Hover(event.pressed.Find());

  const SceneObject* hit = event.pressed.Find();
  pressed = FindHandlers<PointerDownHandler, PointerUpHandler>(hit);
  clicked = FindHandlers<PointerClickHandler>(hit);
  dragged = FindHandlers<PotentialDragHandler, BeginDragHandler, DragHandler, EndDragHandler>(hit);
  TellRunning(pressed, &PointerDownHandler::OnPointerDown, event);
  TellRunning(dragged, &PotentialDragHandler::OnPotentialDrag, event);
}

void Pointer::Move(Vector2 point) {
  event.delta = point - event.position;
  event.position = point;
  Hover(FindHit(point));
  if (held) Drag();
}

void Pointer::Release(Vector2 point) {
  if (!held) return;
  if (point != event.position) Move(point);
  event.delta = {};
  const Handlers released = FindHandlers<PointerClickHandler>(FindHit(point));
  const Handlers clicks = AreOnSameObject(clicked, released) ? clicked : Handlers{};
  held = false;

  // The press ends before the drag, so that OnPointerUp still sees in `isDragging` whether it was one.
  TellEnd(pressed, &PointerUpHandler::OnPointerUp, event);
  TellRunning(clicks, &PointerClickHandler::OnPointerClick, event);
  LetGo();
  Hover(nullptr);
}

void Pointer::Wheel(Vector2 point, Vector2 scroll) {
  PointerEvent turned = event;
  turned.position = point;
  turned.scroll = scroll;
  TellRunning(FindHandlers<ScrollHandler>(FindHit(point)), &ScrollHandler::OnScroll, turned);
}

void Pointer::LeaveStopped() {
  TellEndToStopped(pressed, &PointerUpHandler::OnPointerUp, event);
  if (event.isDragging) TellEndToStopped(dragged, &EndDragHandler::OnEndDrag, event);
  TellEndToStopped(hovered, &PointerExitHandler::OnPointerExit, event);
  std::erase_if(clicked, [](const auto& component) { return !component || !component->IsRunning(); });
}

void Pointer::Hover(const SceneObject* hit) {
  Handlers now = FindHandlers<PointerEnterHandler, PointerExitHandler>(hit);
  if (AreOnSameObject(now, hovered)) return;
  TellEnd(hovered, &PointerExitHandler::OnPointerExit, event);
  hovered = std::move(now);
  TellRunning(hovered, &PointerEnterHandler::OnPointerEnter, event);
}

void Pointer::Drag() {
  if (dragged.empty()) return;
  if (!event.isDragging) {
    const float distance = (event.position - event.pressPosition).Length();
    if (distance < static_cast<float>(The<Input>().DragThreshold())) return;
    BeginDrag();
  }
  TellRunning(dragged, &DragHandler::OnDrag, event);
}

void Pointer::BeginDrag() {
  event.isDragging = true;
  clicked.clear();
  TellRunning(dragged, &BeginDragHandler::OnBeginDrag, event);
  // Dragging a list ends the press of a button in it. A slider is dragged itself and stays pressed.
  if (!AreOnSameObject(pressed, dragged)) TellEnd(pressed, &PointerUpHandler::OnPointerUp, event);
}

// Ends the press and the drag, without a click.
void Pointer::LetGo() {
  held = false;
  clicked.clear();
  TellEnd(pressed, &PointerUpHandler::OnPointerUp, event);
  if (event.isDragging) TellEnd(dragged, &EndDragHandler::OnEndDrag, event);
  dragged.clear();
  event.isDragging = false;
}

}  // namespace Engine
