#pragma once

#include "events/Event.h"
#include "input/PointerEvents.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield {

// Tells how a finger drags over its object.
class DragHandler final : public Engine::Component,
                          public Engine::BeginDragHandler,
                          public Engine::DragHandler,
                          public Engine::EndDragHandler {
 public:
  Engine::Event<const Engine::PointerEvent&> Dragging;
  Engine::Event<const Engine::PointerEvent&> DragStarted;
  Engine::Event<const Engine::PointerEvent&> DragEnded;

  void OnBeginDrag(const Engine::PointerEvent& event) override { DragStarted.Raise(event); }
  void OnDrag(const Engine::PointerEvent& event) override { Dragging.Raise(event); }
  void OnEndDrag(const Engine::PointerEvent& event) override { DragEnded.Raise(event); }
};

}  // namespace Quenvale::Emberfield
