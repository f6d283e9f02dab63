#include "game/screens/battle/BattleAlertsContainer.h"

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

const Engine::ComponentType<BattleAlertsContainer> type;

constexpr float kAlertTime = 2;

}  // namespace

void BattleAlertsContainer::Init() {
  auto& battle = TheGame().BattleManager();
  battle.WaveChanged.Add(*this, [this, &battle](std::int32_t) { ShowBossAlert(battle.IsNowBossWave()); });
}

// For a moment, and never longer than his wave.
void BattleAlertsContainer::ShowBossAlert(bool isBossWave) {
  Engine::StopMotions(*this);
  bossAlert->SetActive(isBossWave);
  if (isBossWave) Engine::After(*this, kAlertTime, [this] { bossAlert->SetActive(false); });
}

}  // namespace Quenvale::Emberfield::UI::Battle
