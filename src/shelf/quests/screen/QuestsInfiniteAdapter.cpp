/*
 * Connects the list of quests with the rows that the list controller binds and unbinds. The bound
 * rows are remembered, so that new quests, a change of one quest or the show animation can reach
 * them without binding again.
 */
#include "shelf/quests/screen/QuestsInfiniteAdapter.h"

#include <algorithm>

#include "libs/lists/BaseInfiniteController.h"
#include "shelf/quests/QuestsFeature.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

// The most keys that an open quest of the list gives.
std::int32_t HighestValue(const QuestsInfiniteAdapter::QuestList& quests) {
  std::int32_t highest = 0;
  for (const auto& quest : quests) {
    if (quest->IsOpen()) highest = std::max(highest, quest->KeysAmount());
  }
  return highest;
}

}  // namespace

bool QuestsInfiniteAdapter::IsValidIndex(int index) const {
  return index >= 0 && index < static_cast<int>(quests.size());
}

void QuestsInfiniteAdapter::Fill(ActiveQuestController& row, int index) {
  const auto& quest = quests[static_cast<std::size_t>(index)];
  row.Inject(questsFeature);
  // Equal amounts share the mark: with open quests of 5, 10 and 10 keys, both tens get it.
  row.SetData(quest, quest->KeysAmount() >= HighestValue(quests), index);
}

void QuestsInfiniteAdapter::BindItem(Engine::SceneObject& item, int index, int) {
  auto& row = item.Get<ActiveQuestController>();
  Fill(row, index);
  boundRows.emplace_back(row);
}

void QuestsInfiniteAdapter::UnbindItem(Engine::SceneObject& item, int, int) {
  // Rows that no longer exist are cleared out along with the unbound one.
  std::erase_if(boundRows, [&](const auto& row) { return !row || &row->Object() == &item; });
}

void QuestsInfiniteAdapter::SetQuests(QuestList newQuests) {
  quests = std::move(newQuests);
  for (const auto& row : boundRows) {
    // A row whose index lies beyond a shorter new list is skipped.
    if (row && IsValidIndex(row->Index())) Fill(*row, row->Index());
  }
  if (Controller()) Controller()->ForceUpdateElements();
}

void QuestsInfiniteAdapter::UpdateQuestView(const std::string& questId) {
  const auto found =
      std::ranges::find_if(boundRows, [&](const auto& row) { return row && row->Quest().Id() == questId; });
  // A quest without a bound row needs nothing here, as Fill passes it on when a row is bound.
  if (found != boundRows.end()) (*found)->UpdateView();
}

void QuestsInfiniteAdapter::StartShowAnimation() {
  for (const auto& row : boundRows) {
    if (row) row->StartShowAnimation();
  }
}

}  // namespace Quenvale::GameCore::Features::Quests
