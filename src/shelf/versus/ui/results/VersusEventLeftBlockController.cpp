/*
 * Fills the left side of the results page in one of two forms, chosen by BattleFinished: the list
 * of clans with a timer, or the own clan's result with the podium, the chest and the reward
 * button. Presses are passed on as events, and the owner of the block acts on them. SetData runs
 * at each change of the event, so every part has to replace what the call before it left.
 */
#include "shelf/versus/ui/results/VersusEventLeftBlockController.h"

#include "clans/service/core/ClansFeature.h"
#include "libs/text/DateUtils.h"
#include "scene/ComponentType.h"
#include "shelf/versus/ui/alerts/VersusEventAwards.h"
#include "shelf/versus/ui/results/FillByPlace.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Localization::Modificator;
using GameCore::Features::Localization::TheTexts;

const Engine::ComponentType<VersusEventLeftBlockController> versusLeftBlockType;

// Gives "points" for "3|points": the number is shown in a text of its own.
std::string WordAfterNumber(const std::string& text) {
  // Cuts at the first bar. A text without one gives an empty string, so the number isn't shown
  // twice.
  const std::size_t bar = text.find('|');
  return bar == std::string::npos ? "" : text.substr(bar + 1);
}

}  // namespace

void VersusEventLeftBlockController::OnCreated() {
  additionalInfoButton->Clicked.Add(*this, [this] { OnAdditionalInfoClick.Raise(); });
  takeRewardButton->Clicked.Add(*this, [this] { OnTakeRewardClick.Raise(); });
}

void VersusEventLeftBlockController::SetData(const VersusEventData& eventData) {
  activeEventContainer->SetActive(!eventData.BattleFinished);
  inactiveEventContainer->SetActive(eventData.BattleFinished);
  // The parts below lie in the form for the finished event and aren't filled while it runs.
  if (!eventData.BattleFinished) return ShowClans(eventData);
  ShowOwnClan(eventData);
  ShowPodium(podium, eventData);
  ShowTakeReward(eventData.RewardStatus);
}

void VersusEventLeftBlockController::UpdateTimer(float secondsLeft) {
  timerText->SetText(GameCore::DateUtils::BuildHHMMSS(secondsLeft));
}

void VersusEventLeftBlockController::ShowClans(const VersusEventData& eventData) {
  FillByPlace(clanPreviews, eventData, [&](VersusEventClanPreviewController& preview, const Clan& clan) {
    // kAllStars keeps the bonus for held points in the stars, unlike on the landing panel. The
    // config lets the preview use the clan's colour.
    preview.SetData(clan, versusEvent->IsUserClan(clan), eventData, TheClans().ClanIcons(),
                    VersusEventClanPreviewController::kAllStars, &versusEvent->EventViewConfig());
  });
}

void VersusEventLeftBlockController::ShowOwnClan(const VersusEventData& eventData) {
  // The place comes from the event and not from eventData, and it also decides which chest is
  // shown below.
  const std::int32_t place = versusEvent->GetCurrentPlaceByClan();
  placeText->SetText(Engine::Format(TheTexts().Get(placeKey, Modificator::ToUpper), place));

  const auto& clan = TheClans().State().Clan();
  const auto& results = eventData.VersusEventPointsResultsData;
  // Without results the clan counts as holding no points, and the texts show 0.
  const auto held = results ? results->EndPointList.size() : 0;
  // The player may have no clan at this moment, in which case the count is 0.
  starCountText->SetText(std::to_string(clan ? VersusStandings::FinalTotal(eventData, clan->Id) : 0));
  capturedCountText->SetText(std::to_string(held));
  // The number goes into the lookup so that the word fits it, and is then cut off because
  // capturedCountText shows it already.
  capturedSubText->SetText(WordAfterNumber(TheTexts().Get(pointCaptiredKey, held)));

  // Clears the chest of the previous call; without this, each update would add another one beside
  // it.
  for (std::size_t i = 0; i < chestParent->ChildCount(); ++i) Engine::Destroy(chestParent->Child(i));
  // If there is no chest for this place, the parent gets none.
  if (auto chest = versusEvent->GetCurrentChest(place)) ShowChest(*chestParent, place, std::move(chest));
}

void VersusEventLeftBlockController::ShowTakeReward(EventRewardStatus status) {
  const bool canTake = status == EventRewardStatus::RewardAvailable;
  takeRewardButton->SetInteractable(canTake);
  canTakeBackground->SetActive(canTake);
  cannotTakeBackground->SetActive(!canTake);
  takeRewardText->SetColor(canTake ? canTakeColor : cannotTakeColor);
  // Three cases share two looks: an available reward enables the button, while a taken one and any
  // other status disable it and differ just in the text.
  const std::string& otherKey = status == EventRewardStatus::RewardTaken ? takedRewardKey : noneRewardKey;
  takeRewardText->SetText(TheTexts().Get(canTake ? takeRewardKey : otherKey, Modificator::ToUpper));
}

void VersusEventLeftBlockController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, activeEventContainer, timerText, clanPreviews, additionalInfoButton,
                inactiveEventContainer, placeText, starCountText, capturedCountText, capturedSubText,
                chestParent, podium);
  ENGINE_FIELDS(field, takeRewardButton, canTakeBackground, cannotTakeBackground, takeRewardText,
                canTakeColor, cannotTakeColor, placeKey, pointCaptiredKey, takeRewardKey, takedRewardKey,
                noneRewardKey);
}

}  // namespace Quenvale::Clans
