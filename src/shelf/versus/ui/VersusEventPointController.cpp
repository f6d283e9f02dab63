#include "shelf/versus/ui/VersusEventPointController.h"

#include <algorithm>
#include <utility>

#include "clans/service/core/ClansFeature.h"
#include "core/clock/TimeModule.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "shelf/versus/ui/VersusEventPointViewController.h"
#include "shelf/versus/ui/VersusEventStarGameDropItemData.h"
#include "shelf/versus/ui/VersusEventViewConfig.h"
#include "shelf/versus/ui/VersusStandings.h"

namespace Quenvale::Clans {
namespace {

constexpr float kBattleResultDelay = 0.4f;

const Engine::ComponentType<VersusEventPointController> versusPointControllerType;

}  // namespace

void VersusEventPointController::OnCreated() {
  for (const auto& button : buttons) {
    button->Clicked.Add(*this, [this] {
      if (mapPoint && OnItemClick) OnItemClick(mapPoint);
    });
  }
}

void VersusEventPointController::Inject(VersusEvent& newVersusEvent,
                                        Engine::Ref<GameCore::DropItems::DropItemSystem> newDropSystem) {
  versusEvent = &newVersusEvent;
  dropSystem = std::move(newDropSystem);
}

void VersusEventPointController::SetData(SharedPoint newMapPoint) {
  mapPoint = std::move(newMapPoint);
  pointText->SetText(std::to_string(mapPoint->Id()));
  ShowDifficulty();
  const auto& views = versusEvent->EventViewConfig().PointObjectsConfig();
  if (const Engine::Template view = views.GetPointObjectByType(mapPoint->Type())) {
    view.Create(*pointViewRoot).Get<VersusEventPointViewController>().Initialize(mapPoint);
  }
  ShowLastBattle();
}

std::int32_t VersusEventPointController::StarsForWin() const {
  const auto& data = versusEvent->Data();
  return data ? VersusStandings::StarsForWin(*data, mapPoint->Id()) : 0;
}

void VersusEventPointController::ShowDifficulty() {
  const auto stars = static_cast<std::size_t>(std::max(StarsForWin(), 0));
  while (difficultyImages.size() < stars) {
    difficultyImages.emplace_back(difficultyTemplate.Create(*difficultyContainer));
  }
  for (std::size_t i = 0; i < difficultyImages.size(); ++i) difficultyImages[i]->SetActive(i < stars);
}

void VersusEventPointController::ShowLastBattle() {
  const auto [pointId, isWon] = versusEvent->State().VersusEventInfo.LastAttackedPointStatus;
  if (pointId != mapPoint->Id()) return;
  Engine::AfterRealTime(*this, kBattleResultDelay, [this, isWon] {
    if (!isWon) {
      for (const auto& effect : defeatEffects) effect->Play();
      return;
    }
    winEffect->Play();
    if (std::exchange(versusEvent->State().VersusEventInfo.NeedToShowStars, false)) DropStars();
  });
}

void VersusEventPointController::DropStars() {
  constexpr std::int32_t kMostStars = 50;
  const std::int32_t stars = StarsForWin();
  if (!dropSystem || stars <= 0) return;
  const VersusEventStarGameDropItemData star(pointViewRoot->GetTransform().Position());
  dropSystem->DropItem(star, {}, {}, kMostStars, stars);
}

void VersusEventPointController::UpdateData(const VersusEventData& versusData,
                                            const GameCore::PredefinedIconsContainer* icons) {
  if (!mapPoint) return;
  ShowDifficulty();
  SetDifficultyRibbon();
  UpdateTimer();
  std::vector<Share> shares = SharesOf(versusData);
  const Share* leader = FindLeader(shares);
  ShowLeader(leader, versusData, icons);
  ShowShares(std::move(shares), leader != nullptr);
}

// At most three clans: there are no more dividers.
std::vector<VersusEventPointController::Share> VersusEventPointController::SharesOf(
    const VersusEventData& versusData) const {
  std::vector<Share> shares;
  if (!versusData.VersusEventPointsData) return shares;
  bool hasOwn = false;
  for (const auto& [clanId, stars] : versusData.VersusEventPointsData->ClansPoints) {
    const std::size_t place = shares.size();
    if (place == clanDividers.size()) break;
    const auto* color = VersusStandings::ClanColor(versusData, versusEvent->EventViewConfig(), clanId);
    if (color) clanDividerImages[place]->SetColor(*color);
    const bool isOwn = !hasOwn && TheClans().State().IsUserClan(clanId);
    hasOwn |= isOwn;
    shares.push_back({clanId, VersusStandings::ClanStars(versusData, clanId, mapPoint->Id()),
                      isOwn ? selectedDivider : clanDividers[place]});
  }
  return shares;
}

// Null if no clan has more stars than all others.
const VersusEventPointController::Share* VersusEventPointController::FindLeader(
    const std::vector<Share>& shares) {
  for (const Share& share : shares) {
    const auto isBehind = [&](const Share& other) { return &other == &share || other.stars < share.stars; };
    if (share.stars > 0 && std::ranges::all_of(shares, isBehind)) return &share;
  }
  return nullptr;
}

void VersusEventPointController::ShowLeader(const Share* leader, const VersusEventData& versusData,
                                            const GameCore::PredefinedIconsContainer* icons) {
  clanImage->Object().SetActive(leader != nullptr);
  clanIconPlaceholder->SetActive(!leader);
  clanProgressPlaceholder->SetActive(!leader);
  background->SetColor(backgroundDefaultColor);
  if (!leader) return;
  const auto clan = std::ranges::find(versusData.ClanList, leader->clanId, &Clan::Id);
  clanImage->SetIcon(clan == versusData.ClanList.end() ? nullptr : (*clan)->Icon, icons);
  const auto* color =
      VersusStandings::ClanColor(versusData, versusEvent->EventViewConfig(), leader->clanId);
  if (color) background->SetColor(*color);
}

void VersusEventPointController::ShowShares(std::vector<Share> shares, bool hasLeader) {
  std::int32_t all = 0;
  for (const Share& share : shares) all += share.stars;
  for (const auto& divider : clanDividers) divider->Object().SetActive(false);
  selectedDivider->Object().SetActive(false);
  for (const Share& share : shares) {
    if (share.stars <= 0) continue;
    share.divider->Object().SetActive(true);
    share.divider->SetFlexibleWidth(static_cast<float>(share.stars) / static_cast<float>(all));
  }

  // Reverses the order, or sorts by stars if one clan leads. The swap only matters for ties.
  std::ranges::reverse(shares);
  if (hasLeader) {
    if (shares.size() == 3) std::swap(shares[1], shares[2]);
    std::ranges::stable_sort(shares, std::ranges::greater(), &Share::stars);
  }
  for (std::size_t i = 0; i < shares.size(); ++i) shares[i].divider->Object().SetSiblingIndex(i);
}

void VersusEventPointController::UpdateTimer() {
  if (!mapPoint) return;
  const auto& closed = versusEvent->State().VersusEventInfo.BattleDelayTimerList;
  const auto until = closed.find(mapPoint->Id());
  if (until == closed.end()) return;
  const bool isClosed = GameCore::Features::Chronometer::TimeModule::ActualTime() < until->second;
  if (isClosed == ribbonDefaultState) return;
  isClosed ? SetDefaultRibbon() : SetDifficultyRibbon();
}

void VersusEventPointController::SetDefaultRibbon() {
  const VersusEventMapRibbonElement& look = versusEvent->EventViewConfig().DefaultRibbon();
  SetRibbonColor(look.mainColor, look.decorColor);
  ribbonDefaultState = true;
}

void VersusEventPointController::SetDifficultyRibbon() {
  const auto* look = versusEvent->EventViewConfig().FindRibbon(StarsForWin());
  if (look) SetRibbonColor(look->mainColor, look->decorColor);
}

void VersusEventPointController::SetRibbonColor(Engine::Color mainColor, Engine::Color decorColor) {
  ribbon->SetColor(mainColor);
  if (ribbonDecor) ribbonDecor->SetColor(decorColor);
  ribbonDefaultState = false;
}

void VersusEventPointController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, ribbon, ribbonDecor, additionalContainer, pointText, difficultyContainer,
                difficultyTemplate, clanImage, buttons, clanDividerImages, clanDividers, selectedDivider);
  ENGINE_FIELDS(field, winEffect, defeatEffects, pointViewRoot, clanIconPlaceholder, clanProgressPlaceholder,
                background, backgroundDefaultColor);
}

}  // namespace Quenvale::Clans
