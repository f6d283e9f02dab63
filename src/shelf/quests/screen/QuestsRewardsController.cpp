/*
 * Fades a strip of rewards in over the right part of a quest's or chest's view, and out again. A
 * tap opens it and subscribes to the QuestsInputController above; the start of the next touch
 * closes it, and the end of that touch frees the button. StartShowAnimation shows the same strip
 * on a timer without locking the input. inputLocked and the two subscriptions track how far this
 * has come.
 */
#include "shelf/quests/screen/QuestsRewardsController.h"

#include "core/host/QVGC.h"
#include "core/rewards/RewardsFeature.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<ActiveQuestRewardsController> questType;
const Engine::ComponentType<QuestBlockRewardsController> chestType;

constexpr const char* kSmallView = "small";

}  // namespace

void QuestsRewardsController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, rewardsContainer, shadowController, rewardsRoot, showRewardsButton, rewardsFade,
                rightContainerFade, startTime, time, ease);
}

void QuestsRewardsController::OnCreated() {
  rewardsPool.emplace(*rewardsRoot);
  showRewardsButton->Clicked.Add(*this, [this] { OnActivateRewardsRequested(); });
  rewardsContainer->SetActive(false);
}

void QuestsRewardsController::UpdateView() {
  UpdateButton();
  UpdatePool();
}

// Once a tap has opened the rewards, disables the button until the touch that closes them has ended: that
// touch would open them again.
void QuestsRewardsController::UpdateButton() {
  // inputLocked covers the time from the tap to the next touch, and the active postUnlocking
  // subscription the time from there to the end of that touch.
  const bool rests = inputLocked || postUnlocking.IsActive();
  showRewardsButton->SetInteractable(RewardsButtonInteractable() && !rests);
}

// Rewards without a small view are left out.
void QuestsRewardsController::UpdatePool() {
  // The exchange empties the list first, so it holds just the views taken below and none that are
  // back in the pool.
  for (const auto& view : std::exchange(activeRewardObjects, {})) rewardsPool->PutItem(*view);
  const auto& rewards = QVGC::Features()->GetFeature<Rewards::RewardsFeature>();
  for (const auto& reward : RewardSet().Rewards) {
    const auto* look = rewards.GetRewardViewConfig(*reward, kSmallView);
    if (!look) continue;
    auto& view = rewardsPool->TakeItem(reward->Type(), look->viewTemplate);
    view.SetReward(reward, *look);
    activeRewardObjects.emplace_back(view);
  }
}

void QuestsRewardsController::StartShowAnimation() {
  startTween.Stop();
  // Must come before the forced fade-in: if a tap had opened the rewards, ResetView starts a
  // fade-out, which StartAnimation then stops.
  ResetView();
  StartAnimation(true, true);
  startTween = Engine::AfterRealTime(*this, startTime, [this] { StartAnimation(false, false); });
}

void QuestsRewardsController::StopAnimations() {
  startTween.Stop();
  ResetView();
  StartAnimation(false, true);
}

void QuestsRewardsController::ResetView() {
  // Plays both halves of the closing touch by hand. The second call removes the postUnlocking
  // subscription that the first has just made, so the button doesn't wait for a touch that may not
  // come.
  if (inputLocked) {
    OnInputUnlocked();
    OnInputPostUnlocked();
  }
  if (shadowController) shadowController->ResetView();
}

void QuestsRewardsController::StartAnimation(bool fadeIn, bool force) {
  fadeSequence.Stop();
  if (fadeIn) rewardsContainer->SetActive(true);
  const float shown = fadeIn ? 1 : 0;
  const auto finish = [this, fadeIn] {
    if (!fadeIn) rewardsContainer->SetActive(false);
    animationLocked = false;
  };
  if (force) {
    rewardsFade->SetAlpha(shown);
    // The two alphas add up to 1, so what lies under the rewards vanishes as they appear.
    rightContainerFade->SetAlpha(1 - shown);
    return finish();
  }
  // Keeps taps out until finish runs. A forced change skips this, so a tap during the timed show
  // still opens the rewards.
  animationLocked = true;
  fadeSequence = Engine::Animate(*this)
                     .Fade(*rewardsFade, shown, time)
                     .With(ease)
                     .Together()
                     .Fade(*rightContainerFade, 1 - shown, time)
                     .With(ease)
                     .Call(finish);
}

void QuestsRewardsController::OnActivateRewardsRequested() {
  if (inputLocked || animationLocked || RewardAchieved()) return;
  startTween.Stop();  // its end would close what the player has opened
  ResetView();
  inputLocked = true;
  StartAnimation(true, false);

  auto& input = Object().GetAbove<QuestsInputController>();
  input.UnlockInput();  // closes other rewards, in case OnLateFrame hasn't seen this touch yet
  input.LockInput();
  // Subscribes after UnlockInput, so that the call which closes the other rewards doesn't close
  // these as well.
  unlocking = input.OnInputUnlocked.Add(*this, &QuestsRewardsController::OnInputUnlocked);
  UpdateButton();
}

void QuestsRewardsController::OnInputUnlocked() {
  unlocking.Remove();
  auto& input = Object().GetAbove<QuestsInputController>();
  postUnlocking = input.OnInputUnlockedPost.Add(*this, &QuestsRewardsController::OnInputPostUnlocked);
  // Leaves the button disabled, as no UpdateButton runs here; OnInputPostUnlocked does that.
  if (std::exchange(inputLocked, false)) StartAnimation(false, false);
}

void QuestsRewardsController::OnInputPostUnlocked() {
  postUnlocking.Remove();
  UpdateButton();
}

}  // namespace Quenvale::GameCore::Features::Quests
