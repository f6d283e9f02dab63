#pragma once

#include "ui/widgets/ButtonLoader.h"

namespace Quenvale::Views::Components {

// A spinner and a mark for success. After a failure the button comes back.
class ButtonLoaderAnimator final : public ButtonLoader {
 public:
  void StopLoadingAnimation(float pauseTime, bool success, bool hideButtonOnSuccess,
                            GameCore::Block<> onStopped = {});
  void ResetValues() { Reset(); }

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Views::Components
