/*
 * Shows one prize and follows its changes. Inject stores the prize, UpdateView decides which
 * reward to show, and ShowReward builds the view for that reward's type. Calling UpdateView again
 * replaces the view only if the choice has changed. A press hides the panel around the cell until
 * the reward's view calls back.
 */
#include "shelf/roulette/screen/Cell.h"

#include "libs/collections/FindFirstWith.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"
#include "shelf/roulette/screen/BaseRoulettePanel.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const Engine::ComponentType<Cell> cellType;

constexpr float kChangeDelay = 0.5f;  // seconds before a new reward replaces the one just won

}  // namespace

void Cell::OnCreated() {
  fullButton->Clicked.Add(*this, [this] { OpenReward(); });
}

void Cell::Inject(const RoulettePrize& newPrize, bool asTopPrize) {
  prize = newPrize;
  isTopPrize = asTopPrize;
  // UpdateView compares addresses, and the new main reward can lie where the old one did, inside
  // prize. Without this reset it would look unchanged.
  reward = nullptr;
  UpdateView();
}

void Cell::UpdateView() {
  const RouletteReward* wanted = TheRoulette().RewardOf(prize);
  if (isTopPrize) {
    // A top prize keeps showing its main reward after it is gone; only the shadow tells.
    wanted = prize.MainReward ? &*prize.MainReward : nullptr;
    const auto* look = wanted ? TheRoulette().GetRewardViewByType(wanted->Type) : nullptr;
    const bool isGone = !TheRoulette().CanTakeMainReward(prize);
    if (shadow) shadow->SetActive(isGone && look && look->CanBeWithShadow);
  }
  if (wanted == reward) return;
  reward = wanted;
  if (!rewardView) return ShowReward();
  // ShowReward reads reward when the delay is over, so after two quick changes the latest one
  // appears.
  Engine::AfterRealTime(*this, kChangeDelay, [this] { ShowReward(); });
}

void Cell::ShowReward() {
  if (rewardView) Engine::Destroy(rewardView->Object());
  rewardView = {};
  const auto* look = reward ? TheRoulette().GetRewardViewByType(reward->Type) : nullptr;
  if (infoContainer) infoContainer->SetActive(look && look->HasDescription);
  // HasBorder has already found this rarity, so the lookup can't give null here.
  if (HasBorder()) border->SetSprite(FindFirstWith(borders, &BorderView::Rarity, reward->Rarity)->Border);
  if (!look) return;
  auto& view = look->CustomRewardViewTemplate.Create(*customViewRewardContainer).Get<RewardViewController>();
  view.Inject(*reward, *look, isTopPrize);
  rewardView = view;
}

bool Cell::HasBorder() const {
  return reward && FindFirstWith(borders, &BorderView::Rarity, reward->Rarity);
}

void Cell::OpenReward() {
  if (!rewardView) return;
  const auto panel = Object().FindAbove<BaseRoulettePanel>();
  if (panel) panel->SetContentShown(false);
  rewardView->OnItemClick([panel] {
    if (panel) panel->SetContentShown(true);
  });
}

void Cell::ShowShadow() {
  if (shadow) shadow->SetActive(true);
}

float Cell::Offset() const {
  // A cell 200 wide with a container of 180 gives 20.
  return Object().Rect().Size().x - cellContainer->Rect().Size().x;
}

void Cell::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, border, borders, cellContainer, customViewRewardContainer, fullButton, shadow, canvas,
                infoContainer);
}

}  // namespace Quenvale::GameCore::Features::Roulette
