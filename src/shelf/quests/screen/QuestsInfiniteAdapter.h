/*
 * Supplies the list controller with quests by index and keeps track of the rows that show them. A
 * row's index is its quest's position in the list, so the two have to change together, as
 * SetQuests does.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "libs/lists/InfiniteAdapter.h"
#include "shelf/quests/screen/ActiveQuestController.h"

namespace Quenvale::GameCore::Features::Quests {

// Fills the rows of the list of quests.
class QuestsInfiniteAdapter final : public InfiniteAdapter {
 public:
  using QuestList = std::vector<std::shared_ptr<IQuest>>;

  QuestsInfiniteAdapter(QuestList quests, QuestsFeature& questsFeature)
      : quests(std::move(quests)), questsFeature(questsFeature) {}

  const QuestList& Quests() const { return quests; }
  void SetQuests(QuestList newQuests);
  void UpdateQuestView(const std::string& questId);
  void StartShowAnimation();

  bool IsValidIndex(int index) const override;
  void BindItem(Engine::SceneObject& item, int index, int type) override;
  void UnbindItem(Engine::SceneObject& item, int index, int type) override;

 private:
  void Fill(ActiveQuestController& row, int index);

  QuestList quests;
  // A plain reference, so the feature has to outlive the adapter.
  QuestsFeature& questsFeature;
  // The references can become null, so each use checks them.
  std::vector<Engine::Ref<ActiveQuestController>> boundRows;
};

}  // namespace Quenvale::GameCore::Features::Quests
