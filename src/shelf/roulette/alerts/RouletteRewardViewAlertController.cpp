/*
 * Shows one reward with the large view of its type. The alert brings the reward and a callback;
 * UpdateView builds the view and passes the callback on as the close answer, and a press on the
 * background closes the alert.
 */
#include "core/results/DelegateUtils.h"
#include "shelf/roulette/RouletteFeature.h"
#include "shelf/roulette/alerts/RouletteAlerts.h"
#include "shelf/roulette/screen/RewardViewController.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/ClosableAlertController.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

class RouletteRewardViewAlertController final
    : public Alerts::ClosableAlertController<RouletteRewardViewAlert> {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, backgroundButton, customViewRewardContainer);
  }

 protected:
  void OnCreated() override {
    ClosableAlertController::OnCreated();
    backgroundButton->Clicked.Add(*this, [this] { ProcessClose(); });
  }

  void UpdateView() override {
    const RouletteReward& reward = GetAlert()->Reward;
    // A type without a view leaves the container empty, and the alert can still be closed.
    if (const auto* look = TheRoulette().GetRewardViewByType(reward.Type)) {
      look->CustomRewardViewLargeTemplate.Create(*customViewRewardContainer)
          .Get<RewardViewController>()
          .Inject(reward, *look, false);
    }
    // Set outside the branch above, so the callback is passed on even for a reward without a view.
    SetCloseAnswer(GetAlert()->ProcessHide);
  }
  void OnClosedFromOutside() override { DelegateUtils::SafeInvoke(GetAlert()->ProcessHide); }

 private:
  Engine::Ref<Engine::Button> backgroundButton;
  Engine::Ref<Engine::SceneObject> customViewRewardContainer;
};

const Alerts::AlertView<RouletteRewardViewAlertController> rouletteRewardViewAlertView(
    "rouletteRewardViewAlertController", "");

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
