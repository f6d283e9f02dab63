#pragma once

#include "game/screens/shell/TimerView.h"

namespace Quenvale::Emberfield::UI::Main {

// How long the mega boost still runs.
class MegaBoostEffectItem final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, timer); }

 protected:
  void OnStart() override;

 private:
  Engine::Ref<TimerView> timer;
};

}  // namespace Quenvale::Emberfield::UI::Main
