#pragma once

#include "events/Event.h"
#include "input/PointerEvents.h"
#include "scene/Component.h"

namespace Quenvale::Clans {

// A button that tells where it was clicked, so that a menu can open there.
class ButtonWithEventData final : public Engine::Component, public Engine::PointerClickHandler {
 public:
  Engine::Event<const Engine::PointerEvent&> OnClick;

  void OnPointerClick(const Engine::PointerEvent& event) override { OnClick.Raise(event); }
};

}  // namespace Quenvale::Clans
