/*
 * Builds a tab button for each block of quests and feeds the selected block to the list below.
 * UpdateViews fits the number of buttons, fills them, sorts them on screen and then settles the
 * selection. The selection is kept both as an index into activeTabButtons and as a block id; the
 * id is what survives a rebuild, since a block's index can change. Inject has to run before
 * UpdateViews, which reads the feature it stores.
 */
#include "shelf/quests/screen/QuestsTabsController.h"

#include <algorithm>
#include <numeric>
#include <utility>

#include "scene/ComponentType.h"
#include "shelf/quests/QuestsFeature.h"
#include "shelf/quests/screen/QuestsFragment.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestsTabsController> questsTabsControllerType;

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
    // The reward belongs to the block on display, so refreshing its list is enough and the tabs
    // stay as they are.
    if (data.QuestBlockId == currentSelectedId) tabListController->ReinitializeAdapter();
  });
}

void QuestsTabsController::UpdateViews() {
  const auto tabs = quests->BlockTabs();
  SetTabsCount(tabs.size());
  tabsRootObject->SetActive(tabs.size() > 1);
  // Returns before FixSelection, which needs at least one button.
  if (tabs.empty()) return tabListController->SetData(nullptr, false);
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    activeTabButtons[i]->SetData(static_cast<int>(i), tabs[i].Id, quests->FindBlock(tabs[i].Id));
  }
  ArrangeTabs(tabs);
  FixSelection();
}

void QuestsTabsController::SetTabsCount(std::size_t count) {
  if (!tabButtonPool) tabButtonPool.emplace(tabButtonTemplate, 0, tabButtonsRoot);
  while (activeTabButtons.size() < count) {
    const auto button = tabButtonPool->TakeItem();
    // This id is the index given in SetData, not a block's id.
    button->OnSelectButtonClicked.Add(*this, [this](int id) { UpdateSelection(id); });
    activeTabButtons.push_back(button);
  }
  while (activeTabButtons.size() > count) {
    const auto button = activeTabButtons.front();
    activeTabButtons.erase(activeTabButtons.begin());
    // A handler is added each time a button is taken from the pool, so it must go before the
    // button returns, or a reused button would report a tap twice.
    button->OnSelectButtonClicked.Remove(*this);
    tabButtonPool->PutItem(button);
  }
}

// Sorts the tabs by their order. Hidden tabs have the same parent, and stay before them.
void QuestsTabsController::ArrangeTabs(const std::vector<QuestBlockTabData>& tabs) const {
  std::vector<std::size_t> order(tabs.size());
  std::iota(order.begin(), order.end(), 0);
  // Only the order on screen changes; activeTabButtons keeps the order of BlockTabs(). With Order
  // values 3, 1, 2 the indices become 1, 2, 0, and button 0 is marked as last.
  std::ranges::stable_sort(order, {}, [&](std::size_t i) { return tabs[i].Order; });
  for (const std::size_t i : order) {
    activeTabButtons[i]->Object().SetAsLastSibling();
    activeTabButtons[i]->SetLast(i == order.back());
  }
}

// Keeps the selected block, or else selects one with a reward to take, or else the first of BlockTabs().
void QuestsTabsController::FixSelection() {
  const auto find = [this](auto&& isWanted) {
    const auto found = std::ranges::find_if(
        activeTabButtons, [&](const auto& button) { return button->Block() && isWanted(*button->Block()); });
    return found == activeTabButtons.end() ? -1 : static_cast<int>(found - activeTabButtons.begin());
  };
  int id = find([this](const IQuestBlock& block) { return block.Id() == currentSelectedId; });
  if (id < 0) id = find([](const IQuestBlock& block) { return block.CanTakeAnyReward(); });
  // With no match, -1 becomes 0, the first tab. The selection is forced because the same index may
  // now stand for another block or for new data.
  UpdateSelection(std::max(id, 0), true, false);
}

void QuestsTabsController::UpdateSelection(int id, bool force, bool startAnimation) {
  if (id == currentSelectedIndex && !force) return;
  currentSelectedIndex = id;
  for (std::size_t i = 0; i < activeTabButtons.size(); ++i) {
    activeTabButtons[i]->SetSelected(std::cmp_equal(i, id));
  }
  const QuestTabButton& selected = *activeTabButtons.at(static_cast<std::size_t>(id));
  SetCurrentSelectedId(selected.BlockId());
  // True just once, so the first list shown is animated even though FixSelection asks for no
  // animation.
  const bool isFirst = !std::exchange(firstAnimationStarted, true);
  tabListController->SetData(selected.Block(), startAnimation || isFirst);
}

void QuestsTabsController::SetCurrentSelectedId(const std::string& id) {
  // A rebuild that keeps the block also keeps the player's place in the list.
  if (std::exchange(currentSelectedId, id) != id) questsFragment->ResetScroll();
}

void QuestsTabsController::OnBlocksUpdated(const std::vector<std::string>& blockIds) {
  // A change to the selected block can affect the list and the choice of tab, so everything is
  // rebuilt. For other blocks, refreshing their buttons will do.
  if (std::ranges::count(blockIds, currentSelectedId) > 0) return UpdateViews();
  for (const auto& button : activeTabButtons) {
    if (std::ranges::count(blockIds, button->BlockId()) == 0) continue;
    button->SetBlock(quests->FindBlock(button->BlockId()));
    button->UpdateView();
  }
}

}  // namespace Quenvale::GameCore::Features::Quests
