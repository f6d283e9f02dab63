#include "game/screens/battle/BottomContainer.h"

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

const Engine::ComponentType<BottomContainer> bottomContainerType;

}  // namespace

void BottomContainer::OnStart() {
  auto& battle = TheGame().BattleManager();
  summonBossButton->Clicked().Add(*this, [&battle](auto&) { battle.GoToBossWave(); });
  battle.WaveChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
  UpdateView();
}

void BottomContainer::UpdateView() {
  const auto& battle = TheGame().BattleManager();
  const auto& data = TheGame().Configuration().GameConfig().Data;
  const bool canSummon =
      battle.IsBossFled() && battle.WaveNumber() != data.EnemyProgressionConfig.BossWavePeriod;
  summonBossButton->Object().SetActive(canSummon);
  waveCounter->SetActive(!canSummon);
}

void BottomContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, waveCounter, summonBossButton);
}

}  // namespace Quenvale::Emberfield::UI::Battle
