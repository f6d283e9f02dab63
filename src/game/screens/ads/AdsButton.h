#pragma once

#include <cstdint>

#include "game/model/ads/AdsManager.h"
#include "game/screens/View.h"
#include "motion/Motion.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield {

// The part of a button that knows of ads: it shows whether one can be watched now, and does what the button
// is for once it was watched.
class AdsButton final : public UI::View {
 public:
  // With skipAds the action needs no ad, and the look stays as it is. The action runs at once if no ad is
  // there. Screens may call it at each opening.
  void Init(GameCore::Block<> action, bool skipAds);

  // Default asks for no ad. Without an ad at hand, a notice says so and nothing else happens. What was
  // watched for is given also if the screen has gone meanwhile; it changes only if it is still there.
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
  Engine::OptionalRef<Engine::Image> inactiveAdsIcon;  // turns while an ad is on its way
  Engine::OptionalRef<Engine::SceneObject> inactiveAdsAlert;
  Engine::OptionalRef<Engine::Text> adsText;
  bool isInitialized = false;
  bool isSkipAds = false;
  bool showsAvailable = false;
  Engine::Motion spinning;
  Engine::Motion notice;
};

}  // namespace Quenvale::Emberfield
