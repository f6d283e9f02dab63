#include "quests/screen/QuestsTabsController.h"

#include <algorithm>
#include <utility>

#include "quests/QuestsFeature.h"
#include "quests/screen/QuestsFragment.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestsTabsController> type;

}  // namespace

void QuestsTabsController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, tabsRootObject, tabButtonTemplate, tabButtonsRoot, tabListController);
}

void QuestsTabsController::Inject(QuestsFragment& fragment, QuestsFeature& questsFeature) {
  questsFragment = fragment;
  quests = questsFeature;
  tabListController->Inject(questsFeature);
  quests->OnBlockReset.Add(*this, [this](const std::string& blockId) { OnBlocksUpdated({blockId}); });
  quests->OnCheckTimerUpdated.Add(*this, &QuestsTabsController::OnBlocksUpdated);
  quests->OnQuestRewardTaken.Add(*this, [this](const QuestRewardTakeData& data) {
    if (data.QuestBlockId == currentSelectedId) tabListController->ReinitializeAdapter();
  });
}

void QuestsTabsController::UpdateViews() {
  const auto tabs = quests->BlockTabs();
  SetTabsCount(tabs.size());
  tabsRootObject->SetActive(tabs.size() > 1);
  if (tabs.empty()) return;

  int blockWithReward = -1;
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    const auto block = quests->FindBlock(tabs[i].Id);
    const int index = static_cast<int>(i);
    activeTabButtons[i]->SetData(index, tabs[i].Id, block);
    if (blockWithReward < 0 && block && block->CanTakeAnyReward()) blockWithReward = index;
  }
  const auto last = std::ranges::max_element(tabs, {}, &QuestBlockTabData::Order) - tabs.begin();
  for (std::size_t i = 0; i < tabs.size(); ++i) activeTabButtons[i]->SetLast(std::cmp_equal(i, last));
  ArrangeTabs(tabs);
  FixSelection(std::max(blockWithReward, 0));
}

void QuestsTabsController::SetTabsCount(std::size_t count) {
  if (!tabButtonPool) tabButtonPool.emplace(tabButtonTemplate, 0, tabButtonsRoot);
  while (activeTabButtons.size() < count) {
    const auto button = tabButtonPool->TakeItem();
    button->OnSelectButtonClicked.Add(*this, [this](int id) { UpdateSelection(id); });
    activeTabButtons.push_back(button);
  }
  while (activeTabButtons.size() > count) {
    const auto button = activeTabButtons.front();
    activeTabButtons.erase(activeTabButtons.begin());
    button->OnSelectButtonClicked.Remove(*this);
    tabButtonPool->PutItem(button);
  }
}

// By their order, behind the hidden ones that wait in the same place.
void QuestsTabsController::ArrangeTabs(const std::vector<QuestBlockTabData>& tabs) const {
  std::vector<std::pair<std::int32_t, Engine::SceneObject*>> buttons;
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    buttons.emplace_back(tabs[i].Order, &activeTabButtons[i]->Object());
  }
  std::ranges::stable_sort(buttons, {}, [](const auto& button) { return button.first; });
  for (const auto& [order, button] : buttons) button->SetAsLastSibling();
}

void QuestsTabsController::FixSelection(int blockWithReward) {
  const auto selected = std::ranges::find_if(activeTabButtons, [this](const auto& button) {
    return !button->TabLocked() && button->BlockId() == currentSelectedId;
  });
  const bool isThere = selected != activeTabButtons.end();
  UpdateSelection(isThere ? static_cast<int>(selected - activeTabButtons.begin()) : blockWithReward, true,
                  false);
}

void QuestsTabsController::UpdateSelection(int id, bool force, bool startAnimation) {
  if (id == currentSelectedIndex && !force) return;
  currentSelectedIndex = id;
  for (std::size_t i = 0; i < activeTabButtons.size(); ++i) {
    activeTabButtons[i]->SetSelected(std::cmp_equal(i, id));
  }
  const QuestTabButton& selected = *activeTabButtons.at(static_cast<std::size_t>(id));
  SetCurrentSelectedId(selected.BlockId());
  const bool isFirst = !std::exchange(firstAnimationStarted, true);
  tabListController->SetData(selected.Block(), startAnimation || isFirst);
}

void QuestsTabsController::SetCurrentSelectedId(const std::string& id) {
  if (std::exchange(currentSelectedId, id) != id) questsFragment->ResetScroll();
}

void QuestsTabsController::OnBlocksUpdated(const std::vector<std::string>& blockIds) {
  if (std::ranges::count(blockIds, currentSelectedId) > 0) return UpdateViews();
  for (const auto& button : activeTabButtons) {
    if (std::ranges::count(blockIds, button->BlockId()) == 0) continue;
    button->SetBlock(quests->FindBlock(button->BlockId()));
    button->UpdateView();
  }
}

}  // namespace Quenvale::GameCore::Features::Quests
