#include "game/model/guidance/Attention.h"

#include <algorithm>
#include <utility>

#include "game/model/IGameMediator.h"
#include "game/model/achievements/AchievementManager.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/guidance/Worth.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/store/StoreItemManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/model/wheel/LuckyWheelManager.h"

namespace Quenvale::Emberfield::Model {

Engine::Task<> Attention::Initialize() {
  using enum TabType;
  const auto changed = [this](auto... tabs) {
    return [this, tabs...](auto&&...) { (Changed.Raise(tabs), ...); };
  };
  gameMediator.CurrencyManager().CurrencyAmountChanged.Add(*this, changed(Heroes, Tower, Relics, Amulet));
  gameMediator.ArtefactsManager().OnActiveCounter.Add(*this, changed(Modules));
  gameMediator.ArtefactsManager().ArtefactUpdated.Add(*this, changed(Modules));
  gameMediator.RelicsManager().RelicUpgraded.Add(*this, changed(Relics));
  gameMediator.StoreItemManager().OnTimer.Add(*this, changed(Store));
  gameMediator.LuckyWheelManager().OnSpun.Add(*this, changed(Store));
  gameMediator.BattleManager().StageChanged.Add(*this, changed(Store));  // the wheel opens at some stage
  gameMediator.AchievementManager().OnChangeAmountAvailableAchievement.Add(*this, changed(Achievement));
  gameMediator.AmuletManager().OnAmuletPartActivated.Add(*this, changed(Amulet));
  gameMediator.AmuletManager().OnAmuletPartDeactivated.Add(*this, changed(Amulet));
  gameMediator.TowerManager().OnResetState.Add(*this, [this] { ForgetWhatWasSeen(); });
  gameMediator.BattleManager().WaveChanged.Add(*this, [this](std::int32_t) { FollowBoss(); });
  co_return;
}

// A player who has lost to a boss needs the upgrades that he has ignored or overlooked so far.
void Attention::FollowBoss() {
  const auto& battle = gameMediator.BattleManager();
  const bool wasThere = std::exchange(isBossThere, battle.IsNowBossWave());
  if (wasThere && !isBossThere && battle.IsBossFled()) ForgetWhatWasSeen();
}

void Attention::ForgetWhatWasSeen() {
  seen.clear();
  for (const TabType tab : Engine::AllOf<TabType>()) Changed.Raise(tab);
}

std::int32_t Attention::CountWaiting(TabType tab) const {
  using enum TabType;
  switch (tab) {
    case Store:
      return gameMediator.StoreItemManager().CheckCount(tab);
    case Heroes:
    case Tower:
      return gameMediator.TowerManager().CheckCount(tab);
    case Modules:
      return gameMediator.ArtefactsManager().CheckCount(tab);
    case Relics:
      return gameMediator.RelicsManager().CheckCount(tab);
    case Achievement:
      return gameMediator.AchievementManager().CheckCount(tab);
    case Amulet:
      return gameMediator.AmuletManager().CheckCount();
  }
  return 0;  // TabType{}: the button leads to no tab
}

std::int32_t Attention::CountUnseen(TabType tab, bool isOpen) {
  const std::int32_t count = CountWaiting(tab);
  std::int32_t& known = seen[tab];
  known = isOpen && IsLookEnough(tab) ? count : std::min(known, count);
  return (count > known ? count : 0) + (tab == TabType::Modules ? CountUnseenArtefacts(isOpen) : 0);
}

bool Attention::IsLookEnough(TabType tab) const {
  // These badges stay until the player has taken everything that is free.
  if (tab == TabType::Store || tab == TabType::Achievement) return false;
  if (tab != TabType::Heroes) return true;
  // The heroes' tab calls as long as the player can hire one. Before the first prestige, it also calls for
  // each level that he can pay, see IsWorthItsPrice.
  const auto canHire = [this](const TowerUnitSaveData& hero) {
    return hero.Level == 0 && IsWorthItsPrice(hero, gameMediator);
  };
  return gameMediator.StatisticManager().HasPrestiged() &&
         std::ranges::none_of(gameMediator.TowerManager().Units(), canHire);
}

// How many artefacts can be upgraded. 0 while the forge is open, and afterwards unless new ones have come
// since it was opened.
std::int32_t Attention::CountUnseenArtefacts(bool isForgeOpen) {
  const std::int32_t count = gameMediator.ArtefactsManager().CountUpgradable();
  const bool wasOpen = std::exchange(wasForgeOpen, isForgeOpen);
  const bool hasJustOpened = isForgeOpen && !wasOpen;
  seenArtefacts = hasJustOpened ? count : std::min(seenArtefacts, count);
  return isForgeOpen || count <= seenArtefacts ? 0 : count;
}

}  // namespace Quenvale::Emberfield::Model
