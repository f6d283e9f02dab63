#pragma once

#include "game/input/InputHandler.h"
#include "game/screens/ads/AdsButton.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield {

// Asks whether the player wants to watch an ad for the mega boost. The question hides the bar of tabs.
class AdvertismentItemAlert final : public Engine::Component {
 public:
  void Show();
  void Hide();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  // Shows the bar of tabs again, however the question was closed.
  void OnDisabled() override;

 private:
  Engine::Ref<InputHandler> buyButton;
  Engine::Ref<InputHandler> closeButton;
  Engine::Ref<AdsButton> adsIcon;
};

}  // namespace Quenvale::Emberfield
