#pragma once

#include "ui/widgets/ButtonLoader.h"

namespace Quenvale::Views::Components {

// Has marks for success and failure. The caller says what happens to the button then.
class StateButtonLoaderAnimator final : public ButtonLoader {
 public:
  void StopLoadingAnimation(float pauseTime, bool success, OnStoppedBehaviour behaviour,
                            GameCore::Block<> onStopped = {});
  void ResetState() { Reset(); }

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Views::Components
