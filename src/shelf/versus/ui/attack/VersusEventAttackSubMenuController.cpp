#include "shelf/versus/ui/attack/VersusEventAttackSubMenuController.h"

#include <algorithm>
#include <utility>

#include "clans/service/core/ClansFeature.h"
#include "core/clock/TimeModule.h"
#include "libs/text/DateUtils.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "shelf/versus/ui/VersusEventViewConfig.h"
#include "shelf/versus/ui/VersusStandings.h"
#include "shelf/versus/ui/attack/VersusEventUserPreviewController.h"
#include "text/Format.h"

namespace Quenvale::Clans {
namespace {

using GameCore::InLandscapeOrientation;
using GameCore::Features::Chronometer::TimeModule;

const Engine::ComponentType<VersusEventEnergyController> versusEnergyControllerType;
const Engine::ComponentType<VersusEventRewardContainer> versusRewardContainerType;
const Engine::ComponentType<VersusEventAttackSubMenuController> versusAttackSubMenuType;

float SecondsUntil(std::int64_t time) {
  return static_cast<float>(time - TimeModule::ActualTime());
}

}  // namespace

void VersusEventEnergyController::SetData(std::int32_t currentEnergy, std::int32_t maxEnergy) {
  container->energyTimerText->Object().SetActive(currentEnergy != maxEnergy);
  container->energyText->SetText(Engine::Format("{0}/{1} ", currentEnergy, maxEnergy));
  container->attackButtonEnergyText->SetText(Engine::Format("{0}/{1}", currentEnergy, maxEnergy));
}

void VersusEventEnergyController::UpdateTimer(const VersusEventEnergyState& energy) {
  if (!container) return;
  container->energyTimerText->SetText(GameCore::DateUtils::BuildMMSS(SecondsUntil(energy.EnergyRegenDate)));
}

void VersusEventRewardContainer::SetRewardAmount(float amount) {
  amountText->SetText(Engine::Format("+{0}", amount));
}

void VersusEventAttackSubMenuController::Inject(VersusEvent& newVersusEvent,
                                                VersusEventSubMenuContainer& newContainer) {
  versusEvent = &newVersusEvent;
  container = newContainer;
  energyController->Inject(newContainer);
  if (expandController) expandController->Inject(newContainer);
  const auto attack = [this] {
    if (currentMapPoint && OnAttackClick) OnAttackClick(currentMapPoint);
  };
  container->startBattleButton->Clicked.Add(*this, attack);
  container->buyEnergyButton->Clicked.Add(*this, [this, attack] {
    if (versusEvent->EnergyRestoreCount() > 0) attack();
  });
}

void VersusEventAttackSubMenuController::SetData(SharedPoint baseData, SharedData newData) {
  currentMapPoint = std::move(baseData);
  SetData(std::move(newData));
}

void VersusEventAttackSubMenuController::Show() {
  Object().SetActive(true);
  container->clanListParent->SetActive(true);
  if (!InLandscapeOrientation()) {
    if (container->safeAreaShadow) container->safeAreaShadow->SetActive(false);
    if (expandController) expandController->SetExpanded(false, true);
  }
  showed = true;
  UpdateData();
}

void VersusEventAttackSubMenuController::Hide() {
  if (expandController) expandController->SetExpanded(false, false);
  Object().SetActive(false);
  container->clanListParent->SetActive(false);
  currentMapPoint = nullptr;
  showed = false;
  if (InLandscapeOrientation()) return;
  if (container->safeAreaShadow) container->safeAreaShadow->SetActive(true);
  container->buttonsContainer->SetActive(false);
}

void VersusEventAttackSubMenuController::UpdateData() {
  ClearAllInfo();
  if (!currentMapPoint || !eventData) return;
  const std::int32_t pointId = currentMapPoint->Id();
  pointNameText->SetText(versusEvent->GameModule()->GetMapPointLocalization(*currentMapPoint));
  winReward->SetRewardAmount(static_cast<float>(VersusStandings::StarsForWin(*eventData, pointId)));
  captureReward->SetRewardAmount(static_cast<float>(VersusStandings::PointBonus(*eventData, pointId)));
  ShowButtons();
  UpdateTimer();
  ShowClans();
  ShowClansOnTop(topBarClans, *eventData, versusEvent->EventViewConfig());
  ShowPlayers();
}

void VersusEventAttackSubMenuController::ClearAllInfo() {
  for (const auto& row : playerRows) {
    if (row) Engine::Destroy(*row);
  }
  playerRows.clear();
}

// Without energy, the button that begins a battle gives way to the one that buys some.
void VersusEventAttackSubMenuController::ShowButtons() const {
  const bool isOver = eventData->BattleFinished;
  const bool hasEnergy = versusEvent->State().EnergyState.CurrentEnergy > 0;
  container->buttonsContainer->SetActive(!isOver);
  container->startBattleButton->Object().SetActive(!isOver && hasEnergy);
  container->buyEnergyButton->Object().SetActive(!isOver && !hasEnergy);
  container->buyEnergyButtonView->UpdateView(versusEvent->EnergyRestoreCount());
}

void VersusEventAttackSubMenuController::ShowClans() const {
  const std::int32_t pointId = currentMapPoint->Id();
  ClanList clans = eventData->ClanList;
  std::ranges::stable_sort(clans, std::ranges::greater(), [&](const auto& clan) {
    return VersusStandings::ClanStars(*eventData, clan->Id, pointId);
  });
  for (const auto& row : container->clanSpawnedList) {
    const bool isTaken = row.place >= 1 && static_cast<std::size_t>(row.place) <= clans.size();
    row.controller->Object().SetActive(isTaken);
    if (!isTaken) continue;
    const Clan& clan = *clans[static_cast<std::size_t>(row.place) - 1];
    const std::int64_t reached = currentMapPoint->IsBossPoint()
                                     ? VersusStandings::BossDamage(*eventData, clan.Id)
                                     : VersusStandings::ClanStars(*eventData, clan.Id, pointId);
    row.controller->SetData(reached, versusEvent->IsUserClan(clan), clan, TheClans().ClanIcons());
  }
}

// Lists the clan's players with stars on this point.
void VersusEventAttackSubMenuController::ShowPlayers() {
  using Place = std::pair<std::int32_t, const GameServer::ServerPlayer*>;
  std::vector<Place> places;
  for (const auto& player : eventData->PlayerList) {
    const std::int32_t stars = VersusStandings::PlayerStars(*eventData, player.Id, currentMapPoint->Id());
    if (stars > 0) places.emplace_back(stars, &player);
  }
  std::ranges::stable_sort(places, std::ranges::greater(), &Place::first);
  const std::string ownId = TheClans().State().Game()->PlayerId();
  for (const auto& [stars, player] : places) {
    Engine::SceneObject& row = elementTemplate.Create(*playerListParent);
    row.Get<VersusEventUserPreviewController>().SetData(*player, player->Id == ownId, *eventData,
                                                        TheClans().ProfileIcons(), stars);
    playerRows.emplace_back(row);
  }
}

bool VersusEventAttackSubMenuController::IsOutOfEnergy() const {
  const VersusEventEnergyState& energy = versusEvent->State().EnergyState;
  return energy.CurrentEnergy == 0 && energy.BuysLeft == 0;
}

void VersusEventAttackSubMenuController::UpdateTimer() {
  if (!currentMapPoint) return;
  const VersusEventState& state = versusEvent->State();
  const auto& closed = state.VersusEventInfo.BattleDelayTimerList;
  const auto found = closed.find(currentMapPoint->Id());
  const std::int64_t closedUntil = found == closed.end() ? -1 : found->second;
  const bool isClosed = TimeModule::ActualTime() < closedUntil;
  const bool isRefused = !versusEvent->GameModule()->CanAttackPoint(*currentMapPoint);
  const bool canFight = !isRefused && !isClosed && !IsOutOfEnergy();

  container->startBattleActiveContainer->SetActive(canFight);
  container->startBattleInactiveContainer->SetActive(!canFight);
  if (canFight) return;
  const std::int64_t canFightFrom = isClosed ? closedUntil : state.EnergyState.EnergyRegenDate;
  container->restrictText->SetText(isRefused
                                       ? versusEvent->GameModule()->GetAttackRestrictLocalized(*currentMapPoint)
                                       : GameCore::DateUtils::BuildHHMMSS(SecondsUntil(canFightFrom)));
}

void VersusEventAttackSubMenuController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, pointNameText, elementTemplate, playerListParent, winReward, captureReward,
                energyController, topBarClans, expandController);
}

}  // namespace Quenvale::Clans
