#pragma once

#include <memory>
#include <string>

#include "shelf/quests/screen/BaseQuestChestController.h"
#include "shelf/quests/screen/QuestsArrowViewController.h"
#include "shelf/quests/screen/QuestsRewardsController.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Quests {

class QuestsFeature;

// The chest of a block: how many keys there are, and the button that opens it.
class QuestBlockChestController final : public Engine::Component {
 public:
  void Inject(QuestsFeature& questsFeature);
  // Opens the panel if the chest can be taken, and closes it if not. With `ignoreAnimation`, the panel stays
  // as it is, or closes after a while if the chest's reward was just taken (`blockRewardTaken`).
  void SetData(std::shared_ptr<IQuestBlockChest> newChest, const std::string& newBlockId,
               bool ignoreAnimation, bool blockRewardTaken);
  void StartShowAnimation() { arrowViewController->StartShowAnimation(chest); }
  void ForceHide() { arrowViewController->ResetAnimation(); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void Move(bool ignoreAnimation, bool blockRewardTaken);
  void UpdateView();

  Engine::Ref<Engine::Button> takeButton;
  Engine::Ref<Engine::Slider> progressSlider;
  Engine::Ref<Engine::SceneObject> sliderFillObject;
  Engine::Ref<Engine::Text> progressLabel;
  Engine::Ref<Engine::SceneObject> takeContainer;
  Engine::Ref<Engine::SceneObject> progressContainer;
  Engine::Ref<Engine::SceneObject> lockedButtonObject;
  Engine::Ref<Engine::Text> counterLabel;
  Engine::Ref<Engine::SceneObject> chestRoot;
  Engine::Ref<QuestBlockRewardsController> rewardsController;
  Engine::Ref<Views::CatalogSpriteView> keyIconView;
  Engine::Ref<QuestsArrowViewController> arrowViewController;

  Engine::Ref<QuestsFeature> quests;
  Engine::Ref<BaseQuestChestController> chestPicture;
  std::shared_ptr<IQuestBlockChest> chest;
  std::string blockId;
};

}  // namespace Quenvale::GameCore::Features::Quests
