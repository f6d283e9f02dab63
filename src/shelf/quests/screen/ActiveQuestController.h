/*
 * Declares a quest's row in the list, which is driven from outside in a fixed order: Inject, then
 * SetData, then the rest. SetData reads the feature that Inject stores, and the other methods use
 * the quest that SetData stores. The row keeps no copy of the progress but asks the quest at each
 * redraw.
 */
#pragma once

#include <memory>

#include "shelf/quests/screen/BaseQuestChestController.h"
#include "shelf/quests/screen/QuestRowParts.h"
#include "shelf/quests/screen/QuestsRewardsController.h"
#include "widgets/Slider.h"

namespace Quenvale::GameCore::Features::Quests {

class QuestsFeature;

// The row of one quest. It leads to where the quest can be worked on, and pays its reward.
class ActiveQuestController final : public Engine::Component {
 public:
  void Inject(QuestsFeature& questsFeature) { quests = questsFeature; }
  void SetData(std::shared_ptr<IQuest> newQuest, bool isMostValuable, int newIndex);
  void UpdateView();
  void StartShowAnimation();

  int Index() const { return index; }  // in the list
  // Only valid after SetData, as the pointer is null until then.
  const IQuest& Quest() const { return *quest; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void OnActionRequested();
  void ShowButton();
  void ShowProgress();
  void ShowValue();

  // The parts from here to rewardsController are listed in Describe, so a new one has to be added
  // there too.
  Engine::Ref<Engine::Button> actionButton;
  Engine::Ref<Engine::Graphic> goToButtonGraphics;
  Engine::Ref<Engine::Graphic> takeButtonGraphics;
  Engine::Ref<Engine::SceneObject> goToLabel;
  Engine::Ref<Engine::SceneObject> takeLabel;
  Engine::Ref<Engine::SceneObject> takenLabel;
  Engine::Ref<Engine::SceneObject> takeBg;
  Engine::Ref<Engine::SceneObject> buttonsShadowObject;
  Engine::Ref<Engine::SceneObject> takenButtonObject;

  Engine::Ref<Engine::SceneObject> progressContainer;
  Engine::Ref<Engine::Slider> progressSlider;
  Engine::Ref<Engine::Text> progressLabel;
  Engine::Ref<Engine::SceneObject> defaultSliderFill;
  Engine::Ref<Engine::SceneObject> canTakeSliderFill;

  Engine::Ref<Engine::SceneObject> fadeObject;
  Engine::Ref<Engine::SceneObject> chestRoot;
  Engine::Ref<Engine::SceneObject> valuableObject;
  Engine::Ref<Engine::Text> headerLabel;
  QuestsGraphicsColorController headerColorController;
  QuestValuableGraphicsColorController keysColorController;
  QuestValuableGraphicsColorController decorColorController;
  QuestKeysCounterController keysCounterController;
  QuestCounterController rewardsCounterController;
  Engine::Ref<ActiveQuestRewardsController> rewardsController;

  // From here on, the fields aren't in Describe: Inject and SetData fill them.
  Engine::Ref<QuestsFeature> quests;
  // Created by the first SetData and kept for later quests.
  Engine::Ref<BaseQuestChestController> chest;
  // Shared ownership keeps the quest readable for the row even after its block has been replaced.
  std::shared_ptr<IQuest> quest;
  bool mostValuable = false;  // no other open quest gives more keys
  int index = 0;
};

}  // namespace Quenvale::GameCore::Features::Quests
