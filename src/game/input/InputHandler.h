#pragma once

#include "game/input/DragHandler.h"
#include "game/input/TapHandler.h"

namespace Quenvale::Emberfield {

// The events of a button, or of anything else that can be touched, while it is enabled:
//
//   button->Clicked().Add(*this, [this](auto&) { Buy(); });
//
// The functions for taps and for drags throw if those are switched off.
class InputHandler final : public Engine::Component {
 public:
  using PointerSignal = Engine::Event<const Engine::PointerEvent&>;

  PointerSignal& Clicked() { return TapSignals().clicked; }
  PointerSignal& TapApplied() { return TapSignals().applied; }
  PointerSignal& TapReleased() { return TapSignals().released; }
  PointerSignal& TapEntered() { return TapSignals().entered; }
  PointerSignal& TapExited() { return TapSignals().exited; }
  PointerSignal& Dragging() { return DragSignals().dragging; }
  PointerSignal& DragStarted() { return DragSignals().started; }
  PointerSignal& DragEnded() { return DragSignals().ended; }

  // The handlers on the same object, to which they are added when needed. Null if taps or drags are switched
  // off.
  Emberfield::TapHandler* TapHandler();
  Emberfield::DragHandler* DragHandler();

  // Whether a SoundHandler on the same object makes clicks heard.
  bool SoundEnabled() const { return soundEnabled; }
  void SetSoundEnabled(bool enabled) { soundEnabled = enabled; }

  // Screens raise it when the button's action has succeeded, see ButtonEffects.
  Engine::Event<> onPlayEffects;

  void Describe(Engine::Fields& field) override;

 private:
  struct Taps {
    PointerSignal clicked, applied, released, entered, exited;
  };
  struct Drags {
    PointerSignal dragging, started, ended;
  };
  Taps& TapSignals();
  Drags& DragSignals();
  void PassOn(PointerSignal& from, PointerSignal& to);

  bool tapsEnabled = true;
  bool dragEnabled = false;
  bool soundEnabled = true;
  Engine::Ref<Emberfield::TapHandler> tapHandler;
  Engine::Ref<Emberfield::DragHandler> dragHandler;
  Taps taps;
  Drags drags;
};

}  // namespace Quenvale::Emberfield
