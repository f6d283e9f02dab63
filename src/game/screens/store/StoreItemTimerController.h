#pragma once

#include "game/screens/shell/TimerView.h"
#include "widgets/Image.h"

namespace Quenvale::Emberfield::UI::Store {

// Covers a gift while the player has to wait for the next one, and counts the time.
class StoreItemTimerController final : public Engine::Component {
 public:
  void Init();  // call it once
  void TurnOnTimer(bool isOn);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, image, shadow, timerView); }

 private:
  Engine::Ref<Engine::Image> image;
  Engine::Ref<Engine::Image> shadow;
  Engine::Ref<TimerView> timerView;
};

}  // namespace Quenvale::Emberfield::UI::Store
