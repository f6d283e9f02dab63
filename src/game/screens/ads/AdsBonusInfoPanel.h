#pragma once

#include "game/battle/views/FlyingBonusController.h"
#include "game/input/InputHandler.h"
#include "game/model/currency/Currency.h"
#include "game/screens/ads/AdsButton.h"
#include "game/screens/shell/UICanvas.h"

namespace Quenvale::Emberfield {

// Offers what a flying bonus pays for an ad. Without the ad, the bonus is gone.
class AdsBonusInfoPanel final : public UI::UICanvas {
 public:
  Engine::Task<> Init() override;
  void Hide(bool shouldDestroy);  // the bonus too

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
  Engine::Ref<Engine::SceneObject> amuletItem;  // a shard comes along
  Engine::Ref<Engine::SceneObject> currenciesRect;
  Engine::Ref<AdsButton> adsButton;
  Engine::Ref<ECS::FlyingBonusController> controller;
  Engine::Entity bonusEntity{};
  float duration = 0;
  Model::Currency currency;
};

}  // namespace Quenvale::Emberfield
