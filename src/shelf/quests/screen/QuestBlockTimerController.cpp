/*
 * Rewrites the countdown in the headers on each frame from the time that the quests feature gives,
 * and swaps two containers once the block can be begun anew. SetData draws at once instead of
 * waiting for a frame, so Inject has to come before it.
 */
#include "shelf/quests/screen/QuestBlockTimerController.h"

#include "libs/text/DateUtils.h"
#include "scene/ComponentType.h"
#include "shelf/quests/QuestsFeature.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestBlockTimerController> questBlockTimerControllerType;

}  // namespace

void QuestBlockTimerController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, timeHeaders, defaultContainer, allCompletedContainer);
}

void QuestBlockTimerController::SetData(std::shared_ptr<IQuestBlock> newBlock) {
  block = std::move(newBlock);
  OnFrame();
}

void QuestBlockTimerController::OnFrame() {
  const auto* timeBlock = dynamic_cast<const IQuestTimeBlock*>(block.get());
  if (!timeBlock) return;
  const auto left = static_cast<float>(quests->GetQuestBlockExpireTime(*timeBlock));
  // Zero still counts as time left, as in QuestTabListController::UpdateTimer. Below zero the
  // texts stay as they are, and the event repeats at each call.
  if (left < 0) return TimeIsUp.Raise();
  const std::string day = Localization::TheTexts().Get(ShortDayKey, Localization::Modificator::ToUpper);
  const std::string time = Engine::Format(DateUtils::BuildDDHHMMSSWithDaysPlaceholderFlexible(left), day);
  for (const auto& header : timeHeaders) header->SetText(time);

  const bool canBeginAnew = block->AllQuestsCompleted() && block->CanUserReset();
  defaultContainer->SetActive(!canBeginAnew);
  allCompletedContainer->SetActive(canBeginAnew);
}

}  // namespace Quenvale::GameCore::Features::Quests
