#include "shelf/roulette/screen/RouletteProgressController.h"

#include <algorithm>

#include "events/Bound.h"
#include "libs/collections/FindFirstWith.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"
#include "shelf/roulette/screen/BaseRoulettePanel.h"
#include "ui/alerts/AlertsFeature.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const Engine::ComponentType<RouletteProgressController> rouletteProgressControllerType;

const std::vector<ProgressChestElementConfig>& Chests() {
  return TheRoulette().Config().ProgressChestConfigs;
}

}  // namespace

void RouletteProgressController::OnCreated() {
  const bool hasTrack = !TheRoulette().IsDefaultSeason() && !Chests().empty();
  track->SetActive(hasTrack);
  if (!hasTrack) return;
  CreateChests();
  if (progressButton) {
    progressButton->Clicked.Add(*this,
                                [this] { Object().GetAbove<BaseRoulettePanel>().OpenProgressPanel(); });
  }
  UpdateProgress();
}

void RouletteProgressController::CreateChests() {
  for (const auto& chest : Chests()) {
    const auto* look = FindFirstWith(chestsView, &ChestView::Rarity, chest.Rarity);
    auto& item = chestItemTemplate.Create(*chestsContainer).Get<RouletteChestItemController>();
    item.Inject(chest, look ? look->Chest : CatalogSingleSprite());
    item.Tapped.Add(*this, [this, &item] {
      item.IsLarge() ? OpenChests() : Object().GetAbove<BaseRoulettePanel>().OpenProgressPanel();
    });
    chestItems.emplace_back(item);
  }
}

void RouletteProgressController::UpdateProgress() {
  if (chestItems.empty()) return;
  UpdateChests();
  const std::int32_t spins = TheRoulette().GetSpinCount();
  const std::int32_t allSpins = std::max(Chests().back().SpinCount, 1);
  const float share = std::min(static_cast<float>(spins) / static_cast<float>(allSpins), 1.0f);
  Engine::StopMotions(*this);
  Engine::Motion motion = Engine::Animate(*this).InRealTime().Pause(updateProgressDelay);
  motion.Call([this, spins] {
    if (progress) progress->SetText(std::to_string(spins));
  });
  motion.To(*slider, &Engine::Slider::Value, &Engine::Slider::SetValue, share, animationTime);
  if (!scrollRect) return;
  motion.Together().To(*scrollRect, &Engine::ScrollView::HorizontalPosition,
                       &Engine::ScrollView::SetHorizontalPosition, share, animationTime);
}

void RouletteProgressController::UpdateChests() {
  for (const auto& item : chestItems) item->UpdateView();
}

void RouletteProgressController::OpenChests() {
  std::vector<RouletteChest> ready;
  for (const auto& chest : Chests()) {
    if (!TheRoulette().IsReadyChest(chest.Id)) continue;
    const auto* look = FindFirstWith(chestsView, &ChestView::Rarity, chest.Rarity);
    ready.push_back(
        {chest.Id, look ? look->Chest : CatalogSingleSprite(), TheRoulette().ChestRewards(chest.Id)});
  }
  if (ready.empty()) return;
  const auto onClosed = [this] {
    UpdateChests();
    OpensChests.Raise(false);
  };
  Alerts::RaiseAlert(
      std::make_shared<RouletteChestRewardsAlert>(std::move(ready), Engine::Bound(*this, onClosed)));
  OpensChests.Raise(true);
}

void RouletteProgressController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, track, slider, chestsContainer, chestItemTemplate, chestsView, progressButton,
                progress, scrollRect, updateProgressDelay, animationTime);
}

}  // namespace Quenvale::GameCore::Features::Roulette
