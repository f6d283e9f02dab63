/*
 * Fills one quest's row and handles its button. SetData stores the quest, then UpdateView redraws
 * the row from the quest's current state, so later progress needs only another UpdateView. Whether
 * the quest is open, can be taken or is taken decides which graphics show and what a click does.
 */
#include "shelf/quests/screen/ActiveQuestController.h"

#include <algorithm>

#include "core/host/QVGC.h"
#include "libs/text/AmountUtils.h"
#include "scene/ComponentType.h"
#include "shelf/quests/QuestsFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<ActiveQuestController> activeQuestControllerType;

}  // namespace

void ActiveQuestController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, actionButton, goToButtonGraphics, takeButtonGraphics, goToLabel, takeLabel, takenLabel,
                takeBg, buttonsShadowObject, takenButtonObject, progressContainer, progressSlider,
                progressLabel, defaultSliderFill, canTakeSliderFill, fadeObject, chestRoot, valuableObject,
                headerLabel, headerColorController, keysColorController, decorColorController,
                keysCounterController, rewardsCounterController, rewardsController);
}

void ActiveQuestController::OnCreated() {
  actionButton->Clicked.Add(*this, [this] { OnActionRequested(); });
}

void ActiveQuestController::SetData(std::shared_ptr<IQuest> newQuest, bool isMostValuable, int newIndex) {
  quest = std::move(newQuest);
  mostValuable = isMostValuable;
  index = newIndex;
  rewardsController->SetData(quest);
  keysCounterController.SetImage(quests->ViewConfig().KeyImage);
  // Made only once, under chestRoot. When the row gets another quest, UpdateView just gives the
  // same picture a new type.
  if (!chest) chest = quests->QuestChestTemplate().Create(*chestRoot).Get<BaseQuestChestController>();
  UpdateView();
}

void ActiveQuestController::UpdateView() {
  headerLabel->SetText(quests->GetQuestLocalization(*quest));
  headerColorController.SetState(quest->QuestRewardStatus());
  chest->SetData(quest->ChestType(), quest->RewardTaken());
  takeBg->SetActive(quest->CanTakeReward());
  fadeObject->SetActive(quest->RewardTaken());
  rewardsCounterController.SetRootActive(!quest->RewardTaken());
  rewardsCounterController.SetCount(quest->Rewards().Rewards.size());
  ShowButton();
  ShowProgress();
  ShowValue();
}

void ActiveQuestController::ShowButton() {
  const bool isOpen = quest->IsOpen();
  const bool canTake = quest->CanTakeReward();
  const bool isTaken = quest->RewardTaken();
  goToButtonGraphics->Object().SetActive(isOpen);
  takeButtonGraphics->Object().SetActive(canTake);
  goToLabel->SetActive(isOpen);
  takeLabel->SetActive(canTake);
  takenLabel->SetActive(isTaken);
  buttonsShadowObject->SetActive(!isTaken);
  takenButtonObject->SetActive(isTaken);
  // Hidden only while an open quest has nowhere to lead. The same button takes the reward, so it
  // has to come back when the quest is finished.
  actionButton->Object().SetActive(!(isOpen && quest->DisableGotoButton()));
  // The target has to follow the graphics that are visible in this state.
  actionButton->SetTarget(canTake ? takeButtonGraphics : goToButtonGraphics);
  actionButton->SetInteractable(!isTaken);
}

void ActiveQuestController::ShowProgress() {
  const double value = quest->ProgressValue();
  const double maximum = quest->MaxProgressValue();
  // The bar makes way while a reward waits, but can show again once it is taken.
  progressContainer->SetActive(quest->CanShowProgress() && !quest->CanTakeReward());
  // At most one of the two fills shows, and neither does without progress.
  defaultSliderFill->SetActive(value > 0 && quest->IsOpen());
  canTakeSliderFill->SetActive(value > 0 && !quest->IsOpen());
  progressSlider->SetValue(static_cast<float>(value / maximum));
  // Progress can exceed the maximum, so the label caps it: 120 of 100 reads as 100 of 100.
  progressLabel->SetText(AmountUtils::ToPrettyString(std::min(value, maximum)) + "/" +
                         AmountUtils::ToPrettyString(maximum));
}

void ActiveQuestController::ShowValue() {
  // Has to come first, as the colours below use the flag too. Once cleared, it stays off until the
  // next SetData.
  mostValuable = mostValuable && quest->IsOpen();
  valuableObject->SetActive(mostValuable);
  // A negative amount would become a huge number in the unsigned type, so it counts as 0.
  keysCounterController.SetCount(static_cast<std::size_t>(std::max(quest->KeysAmount(), 0)));
  keysCounterController.SetLocked(quest->RewardTaken());
  keysColorController.SetState(quest->QuestRewardStatus(), mostValuable);
  decorColorController.SetState(quest->QuestRewardStatus(), mostValuable);
}

void ActiveQuestController::StartShowAnimation() {
  quest->IsOpen() ? rewardsController->StartShowAnimation() : rewardsController->StopAnimations();
}

void ActiveQuestController::OnActionRequested() {
  // Returns at once, so the screen stays open when a reward is taken. A taken quest's button can't
  // be pressed, so clicks that go on from here belong to open quests.
  if (quest->CanTakeReward()) return quests->TakeReward(quest);
  quests->GoToRequest(*quest);
  auto* screens = Screens::ScreensFeatureExtensions::Screens(*QVGC::Features());
  if (screens) screens->CoreScreensSystem().CloseCurrentFragment();
}

}  // namespace Quenvale::GameCore::Features::Quests
