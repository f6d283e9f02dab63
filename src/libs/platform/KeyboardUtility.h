#pragma once

#include "libs/ui/ValueEvents.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// Watches the height of the on-screen keyboard, as a share of the screen's height. The first instance stays
// until the program ends; later ones remove themselves.
class KeyboardUtility final : public Engine::Component {
 public:
  // 0 without a keyboard, and without an instance.
  static float HeightRatio();
  // Null if there is no instance.
  static FloatValueEvent* OnKeyboardHeightRatioChanged();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void OnFrame() override;

  float keyboardHeight = 0;  // pixels
  FloatValueEvent onKeyboardHeightRatioChanged;
};

}  // namespace Quenvale::GameCore
