/*
 * Joins the parts of one tab's page and keeps the block that they all show. The block, the adapter
 * and the quests feature are shared by the event handlers and by two tasks that finish their work
 * later in the frame loop.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "shelf/quests/screen/QuestBlockChestController.h"
#include "shelf/quests/screen/QuestBlockTimerController.h"
#include "shelf/quests/screen/QuestsInfiniteAdapter.h"
#include "shelf/quests/screen/QuestsVerticalInfiniteController.h"

namespace Quenvale::GameCore::Features::Quests {

struct QuestRewardTakeData;

// What the selected tab shows: the quests of its block, the time that is left, and the chest.
class QuestTabListController final : public Engine::Component {
 public:
  void Inject(QuestsFeature& questsFeature);
  // Without a block there is nothing to see.
  void SetData(std::shared_ptr<IQuestBlock> newBlock, bool startShowAnimation);
  // Sorts the quests of the same block again without an animation, leaving taken rows where they
  // are.
  void ReinitializeAdapter() { InitializeInfiniteAdapter(false, false); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  // With clearInitialize the old adapter is dropped, and with it the places of the taken rows.
  void InitializeInfiniteAdapter(bool startShowAnimation, bool clearInitialize);
  QuestsInfiniteAdapter::QuestList SortedQuests() const;
  void KeepTakenInPlace(QuestsInfiniteAdapter::QuestList& sorted) const;
  Engine::Task<> ShowAdapter(bool startShowAnimation);
  void UpdateView(bool ignoreAnimation, bool blockRewardTaken);
  void UpdateTimer();
  void UpdateChest(bool ignoreAnimation, bool blockRewardTaken);
  // Runs on after UpdateTimer has returned, so the list moves a little later than the timer
  // appears.
  Engine::Task<> MakeRoomForTimer(bool hasTimer);

  void OnQuestRewardTaken(const QuestRewardTakeData& data);
  void UpdateQuest(const std::string& questId);

  Engine::Ref<QuestBlockTimerController> timerController;
  Engine::Ref<Engine::SceneObject> timerControllerRect;
  Engine::Ref<QuestBlockChestController> chestController;
  Engine::Ref<Engine::SceneObject> chestControllerObject;
  std::vector<Engine::Ref<Engine::Button>> resetQuestsButtons;
  Engine::Ref<QuestsVerticalInfiniteController> verticalInfiniteController;
  float defaultTopOffset = 15;

  Engine::Ref<QuestsFeature> quests;
  // May be null, so each use of it checks first.
  std::shared_ptr<IQuestBlock> block;
  // Null until the first SetData, though events can arrive from Inject on; hence the checks in the
  // handlers.
  std::shared_ptr<QuestsInfiniteAdapter> infiniteControllerAdapter;
};

}  // namespace Quenvale::GameCore::Features::Quests
