#include <algorithm>

#include "core/drops/DropItemReceiver.h"
#include "core/drops/DropItemSystemFeature.h"
#include "core/results/DelegateUtils.h"
#include "motion/Motion.h"
#include "shelf/roulette/RouletteFeature.h"
#include "shelf/roulette/alerts/RouletteAlerts.h"
#include "shelf/roulette/screen/Cell.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/ClosableAlertController.h"
#include "ui/widgets/CatalogSpriteView.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

// Opens the chests one by one, or all at a single press, and collects their rewards below. The player gets
// them when he presses the last button. If he leaves before that, the chests stay closed.
class RouletteChestRewardsAlertController final
    : public Alerts::ClosableAlertController<RouletteChestRewardsAlert> {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, rewardsContainer, cellTemplate, icon, shadow, shadowColor, shadowDuration,
                  delayDuration, rewardDuration, receivers, takeAllChestButton, nextChestButton,
                  takeChestButton, closeDelay);
  }

 protected:
  void OnCreated() override {
    ClosableAlertController::OnCreated();
    nextChestButton->Clicked.Add(*this, [this] { OpenChests(1); });
    takeAllChestButton->Clicked.Add(*this, [this] {
      if (Showed()) OpenChests(ClosedChests());
    });
    takeChestButton->Clicked.Add(*this, [this] { TakeRewards(); });
  }

  void UpdateView() override {
    SetCloseAnswer(GetAlert()->ProcessHide);
    std::erase_if(GetAlert()->Chests,
                  [](const RouletteChest& chest) { return !TheRoulette().IsReadyChest(chest.Id); });
    if (!GetAlert()->Chests.empty()) ShowChest();
  }
  void ProcessShow() override {
    GetAlert()->Chests.empty() ? ProcessClose() : ClosableAlertController::ProcessShow();
  }
  void OnClosedFromOutside() override { DelegateUtils::SafeInvoke(GetAlert()->ProcessHide); }

 private:
  std::size_t ClosedChests() const { return GetAlert()->Chests.size() - currentChest - 1; }

  void ShowChest() {
    const RouletteChest& chest = GetAlert()->Chests[currentChest];
    icon->SetPicture(chest.Sprite);
    shadow->SetPicture(chest.Sprite);
    shadow->Image().SetColor(Engine::Color::White().WithAlpha(0));
    for (const auto& prize : chest.Rewards) {
      auto& cell = cellTemplate.Create(*rewardsContainer).Get<Cell>();
      cell.Inject(StillToBeHad(prize));
      cell.Canvas().SetAlpha(0);
      Engine::Animate(*this).InRealTime().Fade(cell.Canvas(), 1, rewardDuration);
      cells.push_back({chest.Id, cell});
    }
    takeAllChestButton->Object().SetActive(ClosedChests() > 0);
    nextChestButton->Object().SetActive(ClosedChests() > 0);
    takeChestButton->Object().SetActive(ClosedChests() == 0);
  }

  // A main reward with an alternative can be won only once. If an open chest shows it already, this prize
  // gives its alternative.
  RoulettePrize StillToBeHad(RoulettePrize prize) const {
    const auto isPromised = [&](const OpenCell& open) {
      const RouletteReward* promised = open.cell->Reward();
      return promised && promised->Type == prize.MainReward->Type &&
             promised->AdditionalInfo == prize.MainReward->AdditionalInfo;
    };
    if (prize.MainReward && prize.AlternativeReward && std::ranges::any_of(cells, isPromised)) {
      prize.MainReward.reset();
    }
    return prize;
  }

  // Ignores presses while chests are opening: a second one would open more chests than there are.
  void OpenChests(std::size_t count) {
    if (!Showed() || std::exchange(isBusy, true)) return;
    Engine::Motion motion = Engine::Animate(*this).InRealTime();
    for (; count > 0; --count) {
      motion.Tint(shadow->Image(), shadowColor, shadowDuration).Pause(delayDuration).Call([this] {
        if (!Showed()) return;  // the player has gone back
        ++currentChest;
        ShowChest();
      });
    }
    motion.Call([this] { isBusy = false; });
  }

  void TakeRewards() {
    if (!Showed() || std::exchange(isBusy, true)) return;
    takeChestButton->Object().SetActive(false);
    for (const auto& chest : GetAlert()->Chests) TakeRewardsOf(chest.Id);
    Engine::AfterRealTime(*this, closeDelay, [this] { ProcessClose(); });
  }

  void TakeRewardsOf(std::int32_t chestId) {
    std::vector<RouletteReward> rewards;
    std::vector<SharedDropItem> drops;
    for (const auto& [itsChest, cell] : cells) {
      if (itsChest != chestId || !cell->Reward()) continue;
      rewards.push_back(*cell->Reward());
      drops.push_back(cell->GetDropItemData());
    }
    if (!TheRoulette().TakeChestsRewards(chestId, rewards)) return;
    for (const auto& drop : drops) {
      if (drop) DropItems::DropItemSystemFeature::DropAbovePanels(*drop, receivers, Object());
    }
  }

  // A reward of a chest that is open.
  struct OpenCell {
    std::int32_t chestId;
    Engine::Ref<Cell> cell;
  };

  Engine::Ref<Engine::SceneObject> rewardsContainer;
  Engine::Template cellTemplate;
  Engine::Ref<Views::CatalogSpriteView> icon;
  Engine::Ref<Views::CatalogSpriteView> shadow;  // darkens a chest before the next one appears
  Engine::Color shadowColor;
  float shadowDuration = 0.2f;
  float delayDuration = 0.2f;
  float rewardDuration = 0.3f;
  std::vector<Engine::Ref<DropItems::DropItemReceiver>> receivers;  // of the rewards
  Engine::Ref<Engine::Button> takeAllChestButton;
  Engine::Ref<Engine::Button> nextChestButton;
  Engine::Ref<Engine::Button> takeChestButton;
  float closeDelay = 1.5f;

  std::size_t currentChest = 0;
  std::vector<OpenCell> cells;
  bool isBusy = false;  // stays true once the rewards are taken
};

const Alerts::AlertView<RouletteChestRewardsAlertController> rouletteChestRewardsAlertView(
    "rouletteChestRewardsAlertController", "");

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
