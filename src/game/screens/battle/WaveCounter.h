#pragma once

#include <cstdint>
#include <vector>

#include "game/screens/battle/WaveCounterPoint.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Battle {

// How far the player is on his way from this stage to the next.
class WaveCounter final : public Engine::Component {
 public:
  void UpdateStage(std::int32_t stage);
  void UpdateWave(std::int32_t wave);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  Engine::Ref<Engine::Text> currentStageText;
  Engine::Ref<Engine::Text> nextStageText;
  std::vector<Engine::Ref<WaveCounterPoint>> points;  // one for each wave
};

}  // namespace Quenvale::Emberfield::UI::Battle
