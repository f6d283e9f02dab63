#include "game/screens/input/RoutButton.h"

#include <algorithm>
#include <utility>

#include "game/model/IGameMediator.h"
#include "game/model/achievements/AchievementManager.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/store/StoreItemManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/model/wheel/LuckyWheelManager.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Input {

using ::Emberfield::Services::Router::RoutKey;
using ::Emberfield::Services::Router::RoutKeys;
using Model::TabType;

namespace {

const Engine::ComponentType<RoutButton> routButtonType;

// What costs nothing waits until it is taken; anything else the player may not want.
bool IsForFree(TabType tab) {
  return tab == TabType::Store || tab == TabType::Achievement;
}

}  // namespace

void RoutButton::Init() {
  gameMediator = &TheGame();
  looks.SetRect(Object());
  InitCounter();
  button->Clicked().Add(*this, [this](auto&) { OnClicked(); });
}

void RoutButton::InitCounter() {
  const auto update = [this](auto&&...) { isCountOld = true; };
  if (type == TabType::Heroes || type == TabType::Tower) {
    manager = &gameMediator->TowerManager();
    gameMediator->CurrencyManager().CurrencyAmountChanged.Add(*this, update);
  } else if (type == TabType::Modules) {
    manager = &gameMediator->ArtefactsManager();
    gameMediator->ArtefactsManager().OnActiveCounter.Add(*this, update);
    gameMediator->ArtefactsManager().ArtefactUpdated.Add(*this, update);
  } else if (type == TabType::Relics) {
    manager = &gameMediator->RelicsManager();
    gameMediator->CurrencyManager().CurrencyAmountChanged.Add(*this, update);
    gameMediator->RelicsManager().RelicUpgraded.Add(*this, update);
  } else if (type == TabType::Store) {
    manager = &gameMediator->StoreItemManager();
    gameMediator->StoreItemManager().OnTimer.Add(*this, update);
    gameMediator->LuckyWheelManager().OnSpun.Add(*this, update);
    gameMediator->BattleManager().StageChanged.Add(*this, update);
  } else if (type == TabType::Achievement) {
    manager = &gameMediator->AchievementManager();
    gameMediator->AchievementManager().OnChangeAmountAvailableAchievement.Add(*this, update);
  }
  if (!manager) return;
  gameMediator->RouterService().CurrentRout().Subscribe(*this, update);
  gameMediator->TowerManager().OnResetState.Add(*this, [this] {
    counter->ShowUnseen(0, false);  // in a new run all is news again
    isCountOld = true;
  });
  UpdateCounter(type);
  // Stars don't come while the game is closed: he has seen what can be had for these.
  if (type == TabType::Relics) counter->ShowUnseen(manager->CheckCount(type), true);
}

void RoutButton::OnFrame() {
  if (std::exchange(isCountOld, false)) UpdateCounter(type);
}

void RoutButton::UpdateCounter(TabType tab) {
  if (!manager) return;
  const bool isOpen = gameMediator->RouterService().CurrentKey() == GetKey();
  const std::int32_t artefacts = tab == TabType::Modules ? CountUnseenArtefacts(isOpen) : 0;
  // A beginner has yet to learn that gold makes heroes stronger, so they call him as long as he has enough.
  const bool isLesson = tab == TabType::Heroes && !gameMediator->StatisticManager().HasPrestiged();
  counter->ShowUnseen(manager->CheckCount(tab), isOpen && !IsForFree(tab) && !isLesson, artefacts);
}

// Artefacts grow out of what the forge makes, so he is there already. They call him once more after he has
// left.
std::int32_t RoutButton::CountUnseenArtefacts(bool isOpen) {
  const std::int32_t count = gameMediator->ArtefactsManager().CountUpgradable();
  const bool hasJustOpened = isOpen && !wasOpen;
  wasOpen = isOpen;
  seenArtefacts = hasJustOpened ? count : std::min(seenArtefacts, count);
  return isOpen || count <= seenArtefacts ? 0 : count;
}

RoutKey RoutButton::GetKey() const {
  return rout ? rout->Key() : RoutKeys::back;
}

void RoutButton::Open() {
  SetAdvised(false);
  if (gameMediator->RouterService().CurrentKey() != GetKey()) OnClicked();
}

void RoutButton::OnClicked() {
  SetAdvised(false);
  auto& router = gameMediator->RouterService();
  const RoutKey key = GetKey();
  const RoutKey current = router.CurrentKey();
  const bool isOpen = current != RoutKeys::Main::bottomBar && current != RoutKeys::Main::main;
  if (isOpen) router.Close(current);
  if (current == key) return SetUnPressed();
  router.GoTo(key);
  SetPressed();
}

void RoutButton::SetPressed() {
  if (isPressable) looks.SetPressed();
}

void RoutButton::SetUnPressed() {
  if (isPressable) looks.SetUnPressed();
}

void RoutButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, rout, type, isPressable, counter, glow);
  looks.Describe(field);
}

}  // namespace Quenvale::Emberfield::UI::Input
