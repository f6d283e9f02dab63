#include "game/screens/battle/WaveCounter.h"

#include <string>

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

const Engine::ComponentType<WaveCounter> waveCounterType;

WaveCounterPoint::State StateOf(std::int32_t point, std::int32_t current) {
  if (point == current) return WaveCounterPoint::State::Current;
  return point < current ? WaveCounterPoint::State::Completed : WaveCounterPoint::State::Empty;
}

}  // namespace

void WaveCounter::OnStart() {
  auto& battle = TheGame().BattleManager();
  battle.StageChanged.Add(*this, &WaveCounter::UpdateStage);
  battle.WaveChanged.Add(*this, &WaveCounter::UpdateWave);
  UpdateStage(battle.StageNumber());
  UpdateWave(battle.WaveNumber());
}

void WaveCounter::UpdateStage(std::int32_t stage) {
  currentStageText->SetText(std::to_string(stage));
  nextStageText->SetText(std::to_string(stage + 1));
}

void WaveCounter::UpdateWave(std::int32_t wave) {
  for (std::int32_t i = 0; i < std::ssize(points); ++i) points[i]->Show(StateOf(i, wave - 1));
}

void WaveCounter::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, currentStageText, nextStageText, points);
}

}  // namespace Quenvale::Emberfield::UI::Battle
