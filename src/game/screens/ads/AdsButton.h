#pragma once

#include <cstdint>

#include "game/model/ads/AdsManager.h"
#include "game/screens/View.h"
#include "motion/Motion.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield {

// Stands on a button that shows an ad. It shows whether an ad is available, and runs the button's action once
// the player has watched it.
class AdsButton final : public UI::View {
 public:
  // Can be called at each opening of the screen. If no ad is available, it runs `action` at once. `skipAds`
  // is for buttons that need no ad: they show no ad icons.
  void Init(GameCore::Block<> action, bool skipAds);

  // Shows an ad, then runs `action`, and `changeScreen` if the screen is still there. AdsRequester::Default
  // only runs `action`. If no ad is available, only a notice appears, unless Init got `skipAds`.
  void OnAdsClick(GameCore::Block<> action, Model::Ads::AdsRequester requesterType,
                  GameCore::Block<> changeScreen = {});

  static bool IsAdsAvailable();
  void OnAdsAvailable();
  void OnAdsNotAvailable();
  void ChangeSkipState(bool state, bool isAvailable);

  void Describe(Engine::Fields& field) override;

 protected:
  void UpdateView() override;

 private:
  void OnFrame() override;
  void ShowNotice();
  static void Show(const Engine::Ref<Engine::Image>& icon, bool show);
  static void Show(const Engine::Ref<Engine::SceneObject>& object, bool show);

  std::int32_t alertDelay = 1500;  // milliseconds that the notice stays
  Engine::OptionalRef<Engine::Image> activeAdsIcon;
  Engine::OptionalRef<Engine::Image> inactiveAdsIcon;  // turns while no ad is available
  Engine::OptionalRef<Engine::SceneObject> inactiveAdsAlert;
  Engine::OptionalRef<Engine::Text> adsText;
  bool isInitialized = false;
  bool isSkipAds = false;
  bool showsAvailable = false;
  Engine::Motion spinning;
  Engine::Motion notice;
};

}  // namespace Quenvale::Emberfield
