/*
 * Shows a block's chest with its keys, and passes a click on to QuestsFeature, which handles the
 * reward. Inject has to run before SetData, which needs the feature to create the picture. The key
 * count is read only during SetData, so a change shows after the next call.
 */
#include "shelf/quests/screen/QuestBlockChestController.h"

#include <fmt/format.h>

#include "scene/ComponentType.h"
#include "shelf/quests/QuestsFeature.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestBlockChestController> questBlockChestControllerType;

}  // namespace

void QuestBlockChestController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, takeButton, progressSlider, sliderFillObject, progressLabel, takeContainer,
                progressContainer, lockedButtonObject, counterLabel, chestRoot, rewardsController,
                keyIconView, arrowViewController);
}

void QuestBlockChestController::OnCreated() {
  // Reads chest and blockId at the time of the click, so this one handler also serves chests that
  // are set later.
  takeButton->Clicked.Add(*this, [this] { quests->TakeChestReward(chest, blockId); });
}

void QuestBlockChestController::Inject(QuestsFeature& questsFeature) {
  quests = questsFeature;
  keyIconView->SetPicture(quests->ViewConfig().KeyImage);
}

void QuestBlockChestController::SetData(std::shared_ptr<IQuestBlockChest> newChest,
                                        const std::string& newBlockId, bool ignoreAnimation,
                                        bool blockRewardTaken) {
  chest = std::move(newChest);
  blockId = newBlockId;
  // The picture is reused when another chest is set.
  if (!chestPicture) {
    chestPicture = quests->BaseQuestBlockChestTemplate().Create(*chestRoot).Get<BaseQuestChestController>();
  }
  Move(ignoreAnimation, blockRewardTaken);
  chestPicture->SetData(chest->Type(), chest->RewardTaken());
  rewardsController->SetData(chest);
  UpdateView();
}

void QuestBlockChestController::Move(bool ignoreAnimation, bool blockRewardTaken) {
  if (ignoreAnimation) {
    if (blockRewardTaken) arrowViewController->StartHideAnimationWithDelay(chest);
  } else if (chest->CanTakeReward()) {
    arrowViewController->StartShowAnimation(chest);
  } else {
    arrowViewController->StartHideAnimation();
  }
}

void QuestBlockChestController::UpdateView() {
  const std::int32_t stored = chest->StoredKeysCount();
  const std::int32_t needed = chest->KeysAmountToComplete();
  const bool isTaken = chest->RewardTaken();
  // Exactly one of these three shows: the lock once the reward is taken, the progress while keys
  // are missing, or else the button to take it.
  lockedButtonObject->SetActive(isTaken);
  progressContainer->SetActive(!chest->RewardAchieved() && !isTaken);
  takeContainer->SetActive(chest->CanTakeReward());
  counterLabel->SetText(std::to_string(chest->Rewards().Rewards.size()));
  sliderFillObject->SetActive(stored > 0);
  // Divides as floats, since 3 of 4 keys would give 0 in whole numbers and not 0.75.
  progressSlider->SetValue(static_cast<float>(stored) / static_cast<float>(needed));
  // The count isn't capped, but text such as 7/5 stays hidden, because progressContainer is off
  // once there are enough keys.
  progressLabel->SetText(fmt::format("{}/{}", stored, needed));
}

}  // namespace Quenvale::GameCore::Features::Quests
