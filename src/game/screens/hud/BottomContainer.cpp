#include "game/screens/hud/BottomContainer.h"

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

const Engine::ComponentType<BottomContainer> type;

}  // namespace

void BottomContainer::OnStart() {
  auto& gameMediator = TheGame();
  auto& battle = gameMediator.BattleManager();
  summonBossButton->Clicked().Add(*this, [&battle](auto&) { battle.GoToBossWave(); });
  summonBossButton->SoundHandler().Init(gameMediator, false);
  battle.WaveChanged.Add(*this, [this, &gameMediator](std::int32_t) { UpdateView(gameMediator); });
  UpdateView(gameMediator);
}

void BottomContainer::UpdateView(Model::IGameMediator& gameMediator) {
  const auto& battle = gameMediator.BattleManager();
  const auto& data = gameMediator.Configuration().GameConfig().Data;
  const bool canSummon =
      battle.IsBossFled() && battle.WaveNumber() != data.EnemyProgressionConfig.BossWavePeriod;
  summonBossButton->Object().SetActive(canSummon);
  waveCounter->SetActive(!canSummon);
}

void BottomContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, waveCounter, summonBossButton);
}

}  // namespace Quenvale::Emberfield::UI::Battle
