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

// Shows progress on a button: a spinner replaces the content, then a mark for the result replaces the
// spinner.
class ButtonLoader : public Engine::Component {
 public:
  // Does nothing while it is loading. `onStarted` is called when the spinner is fully shown, if the loading
  // takes that long.
  void StartLoadingAnimation(GameCore::Block<> onStarted = {});
  bool LoadingStarted() const { return loadingStarted; }

 protected:
  // Does nothing unless it is loading. If there is no mark for this result, the button's content comes back,
  // whatever `behaviour` says.
  void Stop(float pauseTime, bool success, OnStoppedBehaviour behaviour, GameCore::Block<> onStopped);
  // Shows the button's normal look at once. Callbacks that still wait are never called.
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
  bool isButtonHidden = false;  // by OnStoppedBehaviour::Hide
};

}  // namespace Quenvale::Views::Components
