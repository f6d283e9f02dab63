#pragma once

#include "game/battle/views/FlyingBonusController.h"
#include "game/input/InputHandler.h"
#include "game/model/currency/Currency.h"
#include "game/screens/ads/AdsButton.h"
#include "game/screens/shell/UICanvas.h"

namespace Quenvale::Emberfield {

// Offers the reward of a flying bonus for an ad. If the player declines, the bonus disappears.
class AdsBonusInfoPanel final : public UI::UICanvas {
 public:
  Engine::Task<> Init() override;
  void Hide(bool shouldDestroy);  // `shouldDestroy`: also removes the bonus

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void CloseByPlayer() override { Hide(true); }

 private:
  void ShowReward();

  Engine::Ref<Engine::Image> bigIcon;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> currencyText;
  Engine::Ref<InputHandler> backButton;
  Engine::Ref<InputHandler> acceptButton;
  Engine::Ref<Engine::SceneObject> amuletItem;  // shown if the bonus also brings a shard
  Engine::Ref<Engine::SceneObject> currenciesRect;
  Engine::Ref<AdsButton> adsButton;
  Engine::Ref<ECS::FlyingBonusController> controller;
  Engine::Entity bonusEntity{};
  float duration = 0;
  Model::Currency currency;
};

}  // namespace Quenvale::Emberfield
