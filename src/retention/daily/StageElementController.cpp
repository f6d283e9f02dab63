#include "retention/daily/StageElementController.h"

#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "frame/Wait.h"
#include "monetisation/ads/IRewardedAds.h"
#include "motion/Motion.h"
#include "retention/daily/DailyLoginFeature.h"
#include "retention/daily/DailyLoginPanel.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const Engine::ComponentType<StageElementController> stageElementControllerType;

constexpr float kSparkleTime = 2;

bool IsAdAvailable() {
  const auto* ads = QVGC::Features()->FindFeature<Ads::IRewardedAds>();
  return ads && ads->IsRewardedAdsAvailable();
}

}  // namespace

void StageElementController::OnCreated() {
  cellButton->Clicked.Add(*this, [this] {
    if (!rewardView) return;
    panel->SetContentShown(false);
    rewardView->OnItemClick(Engine::Bound(*panel, [panel = panel] { panel->SetContentShown(true); }));
  });
  takeButton->Clicked.Add(*this, [this] { Take(); });
  adsTakeButton->Clicked.Add(
      *this, [this] { OnAdsTakeReward.Raise(rewardView ? rewardView->GetDropItemData() : nullptr); });
  Localization::LocalizationFeature::OnLocalizeEvent().Add(*this, [this] {
    if (!feature) return;
    UpdateGraphics();
    UpdateView();
  });
}

void StageElementController::SetData(DailyLoginPanel& newPanel, DailyLoginFeature& newFeature,
                                     const DailyLoginRewardsConfig& newData) {
  panel = &newPanel;
  feature = &newFeature;
  data = newData;
  UpdateGraphics();
}

void StageElementController::UpdateGraphics() {
  const auto* reward = feature->RewardOf(data);
  const auto* look = reward ? feature->GetRewardViewByType(reward->Type) : nullptr;
  if (!look) return;
  shine->SetActive(look->Shine);
  background->SetColor(look->BackgroundColor);
  rewardNameText->SetColor(look->RewardNameTextColor);
  takenImage->SetColor(look->RewardTakeColor);
  rewardNameText->SetText(
      Localization::TheTexts().Get(look->LocalizationKey, Localization::Modificator::ToUpper));
  if (rewardView) Engine::Destroy(rewardView->Object());
  rewardView = look->CustomRewardViewTemplate.Create(*customViewContainer).Get<RewardViewController>();
  rewardView->Inject(*reward, *look);
}

void StageElementController::UpdateView() {
  const bool hasReward = feature->RewardOf(data) != nullptr;
  rewardContainer->SetActive(hasReward);
  noRewardContainer->SetActive(!hasReward);
  if (!hasReward) return;

  const bool isTaken = feature->CheckRewardTaken(data.Day);
  const bool isMissed = feature->IsMissed(data.Day);
  const bool isTodays = !isTaken && data.Day == feature->CurrentDay();
  const bool isOutOfReach = !isMissed && !isTodays;  // taken, still to come, or too late for an ad
  takeButton->Object().SetActive(isTodays);
  adsTakeButton->Object().SetActive(isMissed);
  takenContainer->SetActive(isTaken);
  rewardNameText->Object().SetActive(!isTaken && !isMissed);
  takeText->SetActive(!isTaken && !isMissed);
  SetLoading(isLoading);

  shadowContainer->SetActive(isOutOfReach);
  if (rewardView) rewardView->UpdateView(isOutOfReach);
  if (isOutOfReach) {
    shadowFader->SetAlpha(isTaken ? takenAlpha : futureAlpha);
  } else {
    Sparkle();
  }
}

void StageElementController::Sparkle() {
  if (!particles || particles->IsAlive()) return;
  particles->Play();
  Engine::AfterRealTime(*this, kSparkleTime, [this] { particles->Stop(); });
}

void StageElementController::Take() {
  if (!feature->TakeReward(data.Day, false)) return;
  UpdateView();
  OnTakeReward.Raise(rewardView ? rewardView->GetDropItemData() : nullptr);
}

void StageElementController::TryLoadAds() {
  if (!isLoading) Run(LoadAds());
}

Engine::Task<> StageElementController::LoadAds() {
  SetLoading(true);
  co_await Engine::Until([this] { return IsAdAvailable() || feature->HasSubscription(); });
  SetLoading(false);
}

void StageElementController::SetLoading(bool loading) {
  isLoading = loading;
  const bool isSubscriber = feature->HasSubscription();
  adsTakeButton->SetInteractable(!loading);
  adsIcon->SetActive(!loading && !isSubscriber);
  subscriberAdsIcon->SetActive(!loading && isSubscriber);
  adsText->SetActive(!loading);
  loading ? loader->Show() : loader->Hide();
}

void StageElementController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, background, shine, shadowContainer, shadowFader, particles, takenAlpha, futureAlpha,
                rewardContainer, noRewardContainer, customViewContainer, rewardNameText, takeText, takenImage,
                takenContainer, cellButton, takeButton, adsTakeButton, adsIcon, subscriberAdsIcon, adsText,
                loader);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
