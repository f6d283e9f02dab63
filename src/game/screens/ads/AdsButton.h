#pragma once

#include <cstdint>

#include "game/model/ads/AdsManager.h"
#include "motion/Motion.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield {

// The part of a button that knows of ads: it shows whether one can be watched now, and does what the button
// is for once it was watched.
class AdsButton final : public Engine::Component {
 public:
  // With skipAds the action needs no ad, and the look stays as it is. The action runs at once when no ad is
  // there. Screens may call it at each opening.
  void Init(Model::IGameMediator& gameMediator, GameCore::Block<> action, bool skipAds);

  // Default asks for no ad. Without an ad at hand, a notice says so and nothing else happens.
  void OnAdsClick(GameCore::Block<> action, Model::Ads::AdsRequester requesterType);

  bool IsAdsAvailable() const;
  void OnAdsAvailable();
  void OnAdsNotAvailable();
  void ChangeSkipState(bool state, bool isAvailable);

  void Describe(Engine::Fields& field) override;

 private:
  void OnFrame() override;
  void ShowNotice();
  static void Show(const Engine::Ref<Engine::Image>& icon, bool show);
  static void Show(const Engine::Ref<Engine::SceneObject>& object, bool show);

  std::int32_t alertDelay = 1500;  // milliseconds that the notice stays
  Engine::Ref<Engine::Image> activeAdsIcon;
  Engine::Ref<Engine::Image> inactiveAdsIcon;  // turns while an ad is on its way
  Engine::Ref<Engine::SceneObject> inactiveAdsAlert;
  Engine::Ref<Engine::Text> adsText;
  bool isSkipAds = false;
  bool showsAvailable = false;
  Model::IGameMediator* gameMediator = nullptr;
  Engine::Motion spinning;
  Engine::Motion notice;
};

}  // namespace Quenvale::Emberfield
