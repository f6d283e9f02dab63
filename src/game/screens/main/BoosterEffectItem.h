#pragma once

#include "game/model/configuration/BoostersConfig.h"
#include "game/screens/shell/TimerView.h"

namespace Quenvale::Emberfield::UI::Main {

// How long a booster still runs.
class BoosterEffectItem final : public Engine::Component {
 public:
  void Init();

  void Describe(Engine::Fields& field) override;

 private:
  Model::BoosterType type{};
  Engine::Ref<TimerView> timer;
};

}  // namespace Quenvale::Emberfield::UI::Main
