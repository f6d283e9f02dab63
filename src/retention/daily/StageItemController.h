#pragma once

#include <cstdint>

#include "events/Event.h"
#include "retention/daily/StageDayController.h"
#include "retention/daily/StageElementController.h"

namespace Quenvale::GameCore::Features::DailyLogin {

// One day of the panel: its cell and its badge.
class StageItemController final : public Engine::Component {
 public:
  // Both as in StageElementController.
  Engine::Event<SharedDropItem> OnTakeReward;
  Engine::Event<StageItemController&, SharedDropItem> OnAdsTakeReward;

  void SetData(DailyLoginPanel& panel, DailyLoginFeature& feature, const DailyLoginRewardsConfig& data);
  void UpdateView();
  void TryLoadAds() { element->TryLoadAds(); }

  std::int32_t Day() const { return day; }
  Engine::SceneObject& Cell() const { return element->Object(); }  // the part that tilts

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<StageElementController> element;
  Engine::Ref<StageDayController> badge;
  std::int32_t day = 0;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
