#pragma once

#include <vector>

#include "game/screens/View.h"
#include "game/screens/battle/ChargeCounterPoint.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model::Battle {
class BattleManager;
}

namespace Quenvale::Emberfield::UI::Battle {

// Shows how far the next charged tap has loaded.
class TapChargeSlider final : public View {
 public:
  void SetValue(float value);  // from 0 to 1

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void OnFrame() override;

  std::vector<Engine::Ref<ChargeCounterPoint>> points;
  Engine::Ref<Engine::Text> chargeText;
  Model::Battle::BattleManager* battleManager = nullptr;
  float shown = -1;
};

}  // namespace Quenvale::Emberfield::UI::Battle
