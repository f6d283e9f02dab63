#include "game/screens/battle/TopContainer.h"

#include "core/clock/TimeModule.h"
#include "game/model/IGameMediator.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {

using Model::CurrencyType;

namespace {

const Engine::ComponentType<TopContainer> type;

}  // namespace

void TopContainer::OnStart() {
  auto& battle = TheGame().BattleManager();
  summonBossButton->Clicked().Add(*this, [&battle](auto&) { battle.GoToBossWave(); });
  fleeFromBossButton->Clicked().Add(*this, [&battle](auto&) { battle.FleeFromBoss(); });

  TheGame().CurrencyManager().CurrencyAmountChanged.Add(
      *this, [this](CurrencyType type) { UpdateAmuletCounter(type); });
  UpdateAmuletCounter(CurrencyType::AmuletShards);

  bossTimer->OnComplete.Add(*this, [&battle] { battle.FleeFromBoss(); });
  battle.WaveChanged.Add(*this, [this](std::int32_t) { UpdateHpBar(); });
  UpdateHpBar();

  alertsContainer->Init();
  for (const auto& button : buttons) button->Init();
}

void TopContainer::UpdateAmuletCounter(CurrencyType type) {
  if (type != CurrencyType::AmuletShards) return;
  const std::int32_t count = TheGame().AmuletManager().CheckCount();
  counterAmulet->SetCount(count > 0, count);
}

void TopContainer::UpdateHpBar() {
  bossTimer->StopTimer();
  const auto& battle = TheGame().BattleManager();
  if (battle.IsNowBossWave()) {
    ShowBars(bossHpController);
    return StartBossTimer();
  }
  if (battle.IsBossFled()) return ShowBars(hpControllerWithButton);
  const bool isNextShown = hpControllerNext->ActiveSelf() && !hpController->ActiveSelf();
  ShowBars(isNextShown ? hpController : hpControllerNext);
}

void TopContainer::ShowBars(const Engine::Ref<Engine::SceneObject>& shown) const {
  for (const auto& bar : {hpController, hpControllerNext, hpControllerWithButton, bossHpController}) {
    bar->SetActive(bar == shown);
  }
}

void TopContainer::StartBossTimer() {
  const std::int64_t now = GameCore::Features::Chronometer::TimeModule::TotalTime();
  const auto& data = TheGame().Configuration().GameConfig().Data;
  bossTimer->StartTimer(now, now + static_cast<std::int64_t>(data.EnemyProgressionConfig.BossWaveTime));
}

void TopContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, summonBossButton, fleeFromBossButton, hpController, hpControllerNext,
                hpControllerWithButton, bossHpController, bossTimer, alertsContainer, counterAmulet, buttons);
}

}  // namespace Quenvale::Emberfield::UI::Battle
