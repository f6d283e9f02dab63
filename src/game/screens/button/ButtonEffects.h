#pragma once

#include "game/input/InputHandler.h"

namespace Quenvale::Emberfield::UI::Button {

// Lets the device tremble at each click of a button, or only if the click has bought something: then the
// button also pops and flashes.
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
