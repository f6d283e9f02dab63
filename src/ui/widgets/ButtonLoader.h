#pragma once

#include <array>

#include "canvas/CanvasGroup.h"
#include "core/results/Callbacks.h"
#include "motion/Motion.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Image.h"

namespace Quenvale::Views::Components {

// The fate of a button when its loading has ended and the result was shown.
enum class OnStoppedBehaviour { Hide, ShowIndicator, Reset };

// Makes a button its own progress indicator: its content gives way to a spinner, and that to a mark for the
// result. This is what the two kinds of it share.
class ButtonLoader : public Engine::Component {
 public:
  // Once per loading. The callback runs when the spinner is fully shown, so never if the answer is faster.
  void StartLoadingAnimation(GameCore::Block<> onStarted = {});
  bool LoadingStarted() const { return loadingStarted; }

 protected:
  // Nothing unless it is loading and not stopping yet. Without a mark for the result the button comes back,
  // whatever else was asked for.
  void Stop(float pauseTime, bool success, OnStoppedBehaviour behaviour, GameCore::Block<> onStopped);
  // The idle look at once. Who waits for an end of the loading is forgotten.
  void Reset();

  void OnStart() override;
  void OnDisabled() override { Reset(); }

  std::array<Engine::Ref<Engine::Image>, 3> Indicators() const;

  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::CanvasGroup> content;
  Engine::Ref<Engine::Image> loadingIndicator;
  Engine::Ref<Engine::Image> successIndicator;
  Engine::OptionalRef<Engine::Image> failIndicator;

 private:
  void Spin();
  void ApplyBehaviour(OnStoppedBehaviour behaviour);

  Engine::Motion spin;
  bool loadingStarted = false;
  bool loadingStopping = false;
  bool isButtonHidden = false;  // else its colour is left to whatever else the button shows
};

}  // namespace Quenvale::Views::Components
