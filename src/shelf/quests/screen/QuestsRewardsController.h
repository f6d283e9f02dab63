#pragma once

#include <memory>
#include <optional>
#include <utility>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "motion/Motion.h"
#include "shelf/quests/model/IQuestBlock.h"
#include "shelf/quests/screen/QuestTypePool.h"
#include "shelf/quests/screen/QuestsInputController.h"
#include "shelf/quests/screen/QuestsRewardsShadowController.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Quests {

// Shows what a quest or a chest gives, over the right part of its view: after a tap on its button until the
// next touch, and for open quests also briefly when the list appears.
class QuestsRewardsController : public Engine::Component {
 public:
  void StartShowAnimation();  // for a moment
  void StopAnimations();      // hides the rewards at once
  void ResetView();           // fades out what a tap has opened, and scrolls back

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

  void UpdateView();

  virtual bool RewardsButtonInteractable() const = 0;
  virtual bool RewardAchieved() const = 0;  // then a tap doesn't show the rewards
  virtual const Rewards::RewardSet& RewardSet() const = 0;

 private:
  void UpdateButton();
  void UpdatePool();
  void StartAnimation(bool fadeIn, bool force);
  void OnActivateRewardsRequested();
  void OnInputUnlocked();
  void OnInputPostUnlocked();

  Engine::Ref<Engine::SceneObject> rewardsContainer;
  Engine::Ref<QuestsRewardsShadowController> shadowController;
  Engine::Ref<Engine::SceneObject> rewardsRoot;
  Engine::Ref<Engine::Button> showRewardsButton;
  Engine::Ref<Engine::CanvasGroup> rewardsFade;
  Engine::Ref<Engine::CanvasGroup> rightContainerFade;  // what the rewards cover
  float startTime = 1.3f;                               // seconds for which the rewards are shown at first
  float time = 0.2f;
  Engine::Pace ease;

  std::optional<QuestTypePool> rewardsPool;
  std::vector<Engine::Ref<Rewards::BaseRewardController>> activeRewardObjects;
  Engine::Motion fadeSequence;
  Engine::Motion startTween;
  Engine::Subscription unlocking;
  Engine::Subscription postUnlocking;
  bool inputLocked = false;  // a tap has opened the rewards
  bool animationLocked = false;
};

class ActiveQuestRewardsController final : public QuestsRewardsController {
 public:
  void SetData(std::shared_ptr<IQuest> newQuest) {
    quest = std::move(newQuest);
    UpdateView();
  }

 protected:
  bool RewardsButtonInteractable() const override { return !quest->RewardTaken(); }
  bool RewardAchieved() const override { return !quest->IsOpen(); }
  const Rewards::RewardSet& RewardSet() const override { return quest->Rewards(); }

 private:
  std::shared_ptr<IQuest> quest;
};

class QuestBlockRewardsController final : public QuestsRewardsController {
 public:
  void SetData(std::shared_ptr<IQuestBlockChest> newChest) {
    chest = std::move(newChest);
    UpdateView();
  }

 protected:
  bool RewardsButtonInteractable() const override { return !chest->RewardTaken(); }
  bool RewardAchieved() const override { return chest->RewardAchieved(); }
  const Rewards::RewardSet& RewardSet() const override { return chest->Rewards(); }

 private:
  std::shared_ptr<IQuestBlockChest> chest;
};

}  // namespace Quenvale::GameCore::Features::Quests
