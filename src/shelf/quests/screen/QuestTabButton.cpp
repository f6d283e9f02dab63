/*
 * Draws one tab from its block and redraws it when a reward is taken or progress changes. SetData,
 * SetBlock and SetLast only store their values, which show after the next SetSelected or
 * UpdateView. A click only raises the tab's index; the tab doesn't select itself.
 */
#include "shelf/quests/screen/QuestTabButton.h"

#include "core/host/QVGC.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "shelf/quests/QuestsFeature.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestTabButton> questTabButtonType;

QuestsFeature& TheQuests() {
  return QVGC::Features()->GetFeature<QuestsFeature>();
}

}  // namespace

void QuestTabButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, selectButton, header, defaultTextColor, selectionTextColor, selectionUnderLine,
                notificatorObject, notifyCountLabel, selectionBackground, underLineObject);
}

void QuestTabButton::OnCreated() {
  selectButton->Clicked.Add(*this, [this] { OnSelectButtonClicked.Raise(tabIndex); });
}

void QuestTabButton::Activate() {
  // The event's data are ignored, so a change in another block redraws this tab too.
  TheQuests().OnQuestRewardTaken.Add(*this, [this](const auto&) { UpdateView(); });
  TheQuests().OnQuestProgressChanged.Add(*this, [this](const auto&) { UpdateView(); });
}

void QuestTabButton::Deactivate() {
  TheQuests().OnQuestRewardTaken.Remove(*this);
  TheQuests().OnQuestProgressChanged.Remove(*this);
}

void QuestTabButton::SetData(int newTabIndex, std::string newBlockId, std::shared_ptr<IQuestBlock> newBlock) {
  tabIndex = newTabIndex;
  blockId = std::move(newBlockId);
  block = std::move(newBlock);
}

void QuestTabButton::SetSelected(bool isSelected) {
  selected = isSelected;
  UpdateView();
}

void QuestTabButton::UpdateView() {
  selectButton->SetInteractable(!TabLocked());
  // Without a block the marker is hidden and the count is 0.
  notificatorObject->SetActive(block && block->CanTakeAnyReward());
  if (notifyCountLabel) notifyCountLabel->SetText(std::to_string(block ? block->RewardsCount() : 0));
  // The title comes from the id and not from the block, so a locked tab has its name too.
  const std::string key = TheQuests().GetQuestTabLocalization(blockId);
  header->SetText(Localization::TheTexts().Get(key, Localization::Modificator::ToUpper));
  header->SetColor(selected ? selectionTextColor : defaultTextColor);

  if (InLandscapeOrientation()) {
    selectionBackground->SetActive(selected);
    // The line parts neighbouring tabs: of three tabs with the first selected, only the second
    // shows it, as the third is the last.
    underLineObject->SetActive(!selected && !isLastTab);
  } else {
    selectionUnderLine->SetActive(selected);
  }
}

}  // namespace Quenvale::GameCore::Features::Quests
