#pragma once

#include "canvas/CanvasGroup.h"
#include "events/Event.h"
#include "particles/ParticleSystem.h"
#include "retention/daily/DailyLoginConfig.h"
#include "retention/daily/RewardViewController.h"
#include "ui/widgets/CircleLoader.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::DailyLogin {

class DailyLoginFeature;
class DailyLoginPanel;

// The cell of one day: its reward, and the buttons by which it is taken.
class StageElementController final : public Engine::Component {
 public:
  // Both give the items that fly to a counter; null if there are none.
  Engine::Event<SharedDropItem> OnTakeReward;     // the reward was taken
  Engine::Event<SharedDropItem> OnAdsTakeReward;  // the player wants the reward for an ad

  void SetData(DailyLoginPanel& panel, DailyLoginFeature& feature, const DailyLoginRewardsConfig& data);
  void UpdateView();
  // The button for ads spins until there is an ad again.
  void TryLoadAds();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void UpdateGraphics();
  void Take();
  void Sparkle();
  Engine::Task<> LoadAds();
  void SetLoading(bool loading);

  Engine::Ref<Engine::Graphic> background;
  Engine::Ref<Engine::SceneObject> shine;
  Engine::Ref<Engine::SceneObject> shadowContainer;  // over a reward that can't be taken
  Engine::Ref<Engine::CanvasGroup> shadowFader;
  Engine::OptionalRef<Engine::ParticleSystem> particles;  // of a reward that can be taken
  float takenAlpha = 0.5f;
  float futureAlpha = 0.5f;
  Engine::Ref<Engine::SceneObject> rewardContainer;
  Engine::Ref<Engine::SceneObject> noRewardContainer;
  Engine::Ref<Engine::SceneObject> customViewContainer;
  Engine::Ref<Engine::Text> rewardNameText;
  Engine::Ref<Engine::SceneObject> takeText;
  Engine::Ref<Engine::Graphic> takenImage;
  Engine::Ref<Engine::SceneObject> takenContainer;
  Engine::Ref<Engine::Button> cellButton;
  Engine::Ref<Engine::Button> takeButton;
  Engine::Ref<Engine::Button> adsTakeButton;
  Engine::Ref<Engine::SceneObject> adsIcon;
  Engine::Ref<Engine::SceneObject> subscriberAdsIcon;
  Engine::Ref<Engine::SceneObject> adsText;
  Engine::Ref<Views::CircleLoader> loader;

  DailyLoginPanel* panel = nullptr;
  DailyLoginFeature* feature = nullptr;
  DailyLoginRewardsConfig data;
  Engine::Ref<RewardViewController> rewardView;  // null for a reward without a look
  bool isLoading = false;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
