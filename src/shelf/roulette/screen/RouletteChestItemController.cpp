#include "shelf/roulette/screen/RouletteChestItemController.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const Engine::ComponentType<RouletteChestItemController> rouletteChestItemControllerType;

constexpr float kTilt = 7;  // degrees

}  // namespace

void RouletteChestItemController::OnCreated() {
  fullButton->Clicked.Add(*this, [this] { Tapped.Raise(); });
}

void RouletteChestItemController::Inject(const ProgressChestElementConfig& newChest,
                                         const CatalogSingleSprite& picture) {
  chest = newChest;
  icon->SetPicture(picture);
  shadow->SetPicture(picture);
  text->SetText(std::to_string(chest.SpinCount));
  if (IsLarge()) {
    for (const auto& prize : TheRoulette().ChestRewards(chest.Id)) {
      auto& cell = cellTemplate.Create(*rewardsContainer).Get<Cell>();
      cell.Inject(prize);
      cells.emplace_back(cell);
    }
  }
  UpdateView();
}

void RouletteChestItemController::UpdateView() {
  const bool isTaken = TheRoulette().IsTakenChest(chest.Id);
  const bool isReady = TheRoulette().IsReadyChest(chest.Id);
  shadow->Object().SetActive(isTaken);
  glow->SetActive(isReady);
  if (isTaken) {
    text->SetColor(shadowTextColor);
    for (const auto& cell : cells) cell->ShowShadow();
  }
  if (std::exchange(isWobbling, isReady) == isReady) return;
  Engine::StopMotions(*this);
  icon->Object().GetTransform().SetLocalRotation({});
  if (isReady) Wobble();
}

void RouletteChestItemController::Wobble() {
  const float quarter = animationTime / 4;
  Engine::Animate(*this)
      .InRealTime()
      .Pause(animationTime)
      .Rotate(icon->Object(), kTilt, quarter)
      .Rotate(icon->Object(), -kTilt, 2 * quarter)
      .With(Engine::Ease::InOutSine)
      .Rotate(icon->Object(), kTilt / 2, quarter)
      .Rotate(icon->Object(), 0, quarter)
      .Repeat(Engine::Motion::kEndless);
}

void RouletteChestItemController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, icon, text, fullButton, shadow, shadowTextColor, glow, rewardsContainer, cellTemplate,
                animationTime);
}

}  // namespace Quenvale::GameCore::Features::Roulette
