#pragma once

#include "game/input/InputHandler.h"
#include "game/screens/ads/AdsButton.h"
#include "game/screens/ads/AdvertismentItemAlert.h"
#include "game/screens/shell/TimerView.h"
#include "game/screens/upgrades/BaseItem.h"

namespace Quenvale::Emberfield {

// Offers the mega boost on the tower screen. While the boost runs, the button shows the time that is left.
class AdvertismentItem final : public UI::BaseItem {
 public:
  void Init() override;
  std::string NameKey() const override { return "MEGA_BOOST"; }
  bool WaitsForPlayer() const override;  // true after a lost boss fight, unless the boost runs
  void ChangeButtonState(bool active);
  void UpdateTimer(std::int64_t seconds);
  void ShowAlert();

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  Engine::Ref<AdvertismentItemAlert> buyAlert;
  Engine::Ref<InputHandler> buyButton;
  Engine::Ref<AdsButton> adsIconAlert;
  Engine::Ref<Engine::Image> buttonImage;
  Engine::Ref<Engine::Image> adsIcon;
  Engine::Ref<Engine::Text> buttonText;
  Engine::Ref<UI::TimerView> timerView;
  bool isActive = false;  // whether the boost runs
};

}  // namespace Quenvale::Emberfield
