#pragma once

#include "game/model/amulet/AmuletState.h"
#include "game/screens/shell/TimerView.h"

namespace Quenvale::Emberfield::UI::Main {

// How long a part of the amulet stays charged.
class AmuletEffectItem final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  Model::AmuletPartType type{};
  Engine::Ref<TimerView> timer;
};

}  // namespace Quenvale::Emberfield::UI::Main
