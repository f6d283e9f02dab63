#pragma once

#include <cstdint>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "scene/SceneObject.h"
#include "shelf/roulette/screen/RewardViewController.h"
#include "widgets/Button.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Features::Roulette {

// The frame of a cell whose reward has this rarity.
struct BorderView {
  std::int32_t Rarity = 0;
  Engine::SpriteHandle Border;

  void Describe(Engine::Fields& field) {
    field("rarity", Rarity);
    field("border", Border);
  }
};

// Shows a prize, wherever there is one: on the strip, among the top prizes, in a chest. If its main reward
// can't be won any more, the alternative takes its place; a top prize only grows dark.
class Cell final : public Engine::Component {
 public:
  void Inject(const RoulettePrize& newPrize, bool asTopPrize = false);
  void UpdateView();
  void ShowShadow();

  const RouletteReward* Reward() const { return reward; }  // what is shown, or null
  SharedDropItem GetDropItemData() const { return rewardView ? rewardView->GetDropItemData() : nullptr; }
  bool IsTopPrize() const { return rewardView && HasBorder() && rewardView->IsTopReward(); }

  Engine::CanvasGroup& Canvas() const { return *canvas; }
  float Offset() const;  // how much wider the cell is than its visible part

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void ShowReward();
  bool HasBorder() const;
  void OpenReward();

  Engine::Ref<Engine::Image> border;
  std::vector<BorderView> borders;
  Engine::Ref<Engine::SceneObject> cellContainer;
  Engine::Ref<Engine::SceneObject> customViewRewardContainer;
  Engine::Ref<Engine::Button> fullButton;
  Engine::OptionalRef<Engine::SceneObject> shadow;
  Engine::Ref<Engine::CanvasGroup> canvas;
  Engine::OptionalRef<Engine::SceneObject> infoContainer;  // a mark for rewards with a description

  RoulettePrize prize;
  bool isTopPrize = false;
  const RouletteReward* reward = nullptr;  // points into `prize`
  Engine::Ref<RewardViewController> rewardView;
};

}  // namespace Quenvale::GameCore::Features::Roulette
