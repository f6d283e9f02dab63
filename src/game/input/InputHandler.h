#pragma once

#include "game/input/DragHandler.h"
#include "game/input/TapHandler.h"

namespace Quenvale::Emberfield {

// What a button, or anything else to touch, tells the game while it is enabled:
//
//   button->Clicked().Add(*this, [this](auto&) { Buy(); });
//
// Whoever listens for taps or drags where they are switched off gets an error.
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

  // The handlers on the same object, which gets them when they are first needed. None where taps or drags are
  // switched off.
  Emberfield::TapHandler* TapHandler();
  Emberfield::DragHandler* DragHandler();

  // Whether a SoundHandler beside it makes its clicks heard.
  bool SoundEnabled() const { return soundEnabled; }
  void SetSoundEnabled(bool enabled) { soundEnabled = enabled; }

  // Screens raise it when what the button is for has succeeded, and the button shows it.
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
