#pragma once

#include <optional>
#include <vector>

#include "core/drops/DropItemReceiver.h"
#include "motion/Motion.h"
#include "retention/daily/StageItemController.h"
#include "scene/Template.h"
#include "sound/SoundName.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore::Features::DailyLogin {

// Makes the days of the panel, lets their rewards fly, and tilts their cells while the list moves.
class StagesSpawnController final : public Engine::Component {
 public:
  void Inject(DailyLoginPanel& panel, DailyLoginFeature& feature,
              const std::vector<DailyLoginRewardsConfig>& days);
  void UpdateViews();
  void SetToRotate(bool newCanRotate) { canRotate = newCanRotate; }
  const std::vector<Engine::Ref<StageItemController>>& StageItemControllers() const { return stages; }

  void Describe(Engine::Fields& field) override;

 private:
  void TakeByAds(StageItemController& stage, const SharedDropItem& dropItem);
  void Drop(const SharedDropItem& dropItem);
  void Tilt();
  void Turn(Engine::Vector3 degrees);  // all cells

  Engine::Template stageTemplate;
  Engine::Ref<Engine::SceneObject> stagesRoot;
  Engine::Ref<Engine::ScrollView> scrollView;
  // The panel's own counters. Rewards without one fly to counters that the drop system knows.
  std::vector<Engine::Ref<DropItems::DropItemReceiver>> receivers;
  Engine::SoundName takenSound;  // of a reward

  DailyLoginFeature* feature = nullptr;
  std::vector<Engine::Ref<StageItemController>> stages;
  bool canRotate = true;
  Engine::Vector2 velocity;  // of the list, smoothed
  std::optional<Engine::Vector2> previousPosition;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
