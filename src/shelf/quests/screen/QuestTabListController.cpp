/*
 * Shows a block as a sorted list, with a timer above it and a chest. SetData starts over with a
 * new adapter, while ReinitializeAdapter gives new quests to the present one. Events of the quests
 * feature refresh a single row and the chest without sorting again, and the timer's TimeIsUp leads
 * back to UpdateTimer, which hides the timer. Inject has to run before SetData, because the
 * sorting, the adapter and the timer all use the quests feature.
 */
#include "shelf/quests/screen/QuestTabListController.h"

#include <algorithm>
#include <tuple>

#include "frame/Wait.h"
#include "scene/ComponentType.h"
#include "shelf/quests/QuestsFeature.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestTabListController> questTabListControllerType;

}  // namespace

void QuestTabListController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, timerController, timerControllerRect, chestController, chestControllerObject,
                resetQuestsButtons, verticalInfiniteController, defaultTopOffset);
}

void QuestTabListController::OnCreated() {
  for (const auto& button : resetQuestsButtons) {
    button->Clicked.Add(*this, [this] {
      // The block is looked up at the click, so one handler serves whichever block is shown by
      // then.
      if (block && block->CanUserReset()) quests->ShowResetQuestsAlert(block);
    });
  }
}

void QuestTabListController::Inject(QuestsFeature& questsFeature) {
  quests = questsFeature;
  quests->OnQuestRewardTaken.Add(*this, &QuestTabListController::OnQuestRewardTaken);
  quests->OnQuestProgressChanged.Add(*this, &QuestTabListController::UpdateQuest);
  quests->OnChestRewardTaken.Add(*this, [this](const std::string& blockId) {
    // The event can concern a block of another tab, so the id is compared first.
    if (block && block->Id() == blockId) UpdateChest(true, true);
  });
  timerController->Inject(questsFeature);
  timerController->TimeIsUp.Add(*this, [this] { UpdateTimer(); });
  chestController->Inject(questsFeature);
}

void QuestTabListController::SetData(std::shared_ptr<IQuestBlock> newBlock, bool startShowAnimation) {
  block = std::move(newBlock);
  InitializeInfiniteAdapter(startShowAnimation, true);
  UpdateView(false, false);
}

// ---- The list

void QuestTabListController::InitializeInfiniteAdapter(bool startShowAnimation, bool clearInitialize) {
  auto sorted = SortedQuests();
  // The first call builds an adapter whatever the flag says. After that, the old list has to be
  // read for the taken rows before SetQuests replaces it.
  if (infiniteControllerAdapter && !clearInitialize) {
    KeepTakenInPlace(sorted);
    infiniteControllerAdapter->SetQuests(std::move(sorted));
  } else {
    infiniteControllerAdapter = std::make_shared<QuestsInfiniteAdapter>(std::move(sorted), *quests);
  }
  Run(ShowAdapter(startShowAnimation));
}

// The quests nearest to their reward come first, taken ones last. Of the quests without progress, those with
// more keys come first.
QuestsInfiniteAdapter::QuestList QuestTabListController::SortedQuests() const {
  // Tuples compare item by item, and false comes before true: completed quests first, then
  // unfinished ones, then taken ones. The minus signs turn the order round: a share of 0.5 becomes
  // -0.5 and precedes 0.2 as -0.2; with no progress, 10 keys become -10 and precede 5. Completed
  // quests get the share 0, so keys order them as well.
  const auto rankOf = [this](const std::shared_ptr<IQuest>& quest) {
    if (quest->RewardTaken()) return std::tuple(true, false, 0.0, 0);
    const bool isCompleted = quests->IsQuestCompleted(quest->Id());
    const double share = isCompleted ? 0 : quest->ProgressValue() / quest->MaxProgressValue();
    return std::tuple(false, !isCompleted, -share, share == 0 ? -quest->KeysAmount() : 0);
  };
  auto sorted = block ? block->ActiveQuests() : QuestsInfiniteAdapter::QuestList();
  // Being stable, the sort keeps the block's own order for equal ranks, such as all the taken
  // quests.
  std::ranges::stable_sort(sorted, {}, rankOf);
  return sorted;
}

// A row whose reward was just taken doesn't run away from under the finger.
void QuestTabListController::KeepTakenInPlace(QuestsInfiniteAdapter::QuestList& sorted) const {
  const auto& shown = infiniteControllerAdapter->Quests();
  for (std::size_t i = 0; i < shown.size(); ++i) {
    // If A, B, C are shown and B is taken, the sorted list is A, C, B; B is erased and put back at
    // index 1, which gives A, B, C. The min puts a quest at the end if the new list is too short
    // for its old index.
    if (!shown[i]->RewardTaken()) continue;
    std::erase(sorted, shown[i]);
    sorted.insert(sorted.begin() + static_cast<std::ptrdiff_t>(std::min(i, sorted.size())), shown[i]);
  }
}

Engine::Task<> QuestTabListController::ShowAdapter(bool startShowAnimation) {
  co_await Engine::NextFixedStep();
  // The adapter is read after the wait, so the list gets the one that is current by then.
  verticalInfiniteController->SetAdapter(infiniteControllerAdapter);
  verticalInfiniteController->Initiate(0);
  if (startShowAnimation) infiniteControllerAdapter->StartShowAnimation();
}

// ---- The timer and the chest

void QuestTabListController::UpdateView(bool ignoreAnimation, bool blockRewardTaken) {
  UpdateTimer();
  UpdateChest(ignoreAnimation, blockRewardTaken);
}

// A block that the game doesn't offer any more continues after its time is up, but without a timer.
void QuestTabListController::UpdateTimer() {
  const auto* timeBlock = dynamic_cast<const IQuestTimeBlock*>(block.get());
  const bool hasTimer = timeBlock && quests->GetQuestBlockExpireTime(*timeBlock) >= 0;
  // The timer gets its block before it is shown, so that it doesn't appear with an old time.
  if (hasTimer) timerController->SetData(block);
  timerController->Object().SetActive(hasTimer);
  Run(MakeRoomForTimer(hasTimer));
}

void QuestTabListController::UpdateChest(bool ignoreAnimation, bool blockRewardTaken) {
  const auto chest = block ? block->QuestBlockChest() : nullptr;
  if (chest) {
    chestController->SetData(chest, block->Id(), ignoreAnimation, blockRewardTaken);
  } else {
    chestController->ForceHide();
  }
  chestControllerObject->SetActive(chest != nullptr);
}

// The timer's height is known only at the end of the frame.
Engine::Task<> QuestTabListController::MakeRoomForTimer(bool hasTimer) {
  co_await Engine::EndOfFrame();
  // With an offset of 15 and a timer 40 high, the list starts at 55; without a timer, at 15.
  const float height = hasTimer ? timerControllerRect->Rect().Size().y : 0;
  verticalInfiniteController->SetTopOffset(defaultTopOffset + height);
}

void QuestTabListController::OnQuestRewardTaken(const QuestRewardTakeData& data) {
  if (infiniteControllerAdapter) infiniteControllerAdapter->UpdateQuestView(data.QuestId);
  if (block && block->QuestBlockChest()) chestController->StartShowAnimation();
  UpdateView(true, false);
}

// Progress can come very often, so the chest's panel stays open or closed as it is.
void QuestTabListController::UpdateQuest(const std::string& questId) {
  if (infiniteControllerAdapter) infiniteControllerAdapter->UpdateQuestView(questId);
  UpdateChest(true, false);
}

}  // namespace Quenvale::GameCore::Features::Quests
