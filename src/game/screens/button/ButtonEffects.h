#pragma once

#include "game/input/InputHandler.h"

namespace Quenvale::Emberfield::UI::Button {

// Makes the device vibrate at each click of a button. With IsPlayEffectNotAlways, only a successful click
// counts, such as a purchase, and the button also pops and flashes.
class ButtonEffects final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void Celebrate();

  Engine::Ref<InputHandler> button;
  bool IsPlayEffectNotAlways = false;
};

}  // namespace Quenvale::Emberfield::UI::Button
