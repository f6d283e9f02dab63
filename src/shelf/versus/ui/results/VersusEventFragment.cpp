// The page with the results of the versus event: how the clans stand, what the player's clan holds, and who
// has won how many stars. After the event it gives the chest.

#include "clans/ui/ClanFragment.h"
#include "core/clock/TimeModule.h"
#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "scene/ComponentType.h"
#include "shelf/versus/ui/alerts/VersusEventAlerts.h"
#include "shelf/versus/ui/results/VersusEventLeftBlockController.h"
#include "shelf/versus/ui/results/VersusEventRightBlockController.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/fragments/FragmentToOpen.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Alerts::AlertKinds;
using GameCore::Features::Alerts::AlertsFeature;
using GameCore::Features::Chronometer::TimeModule;
using GameCore::Features::Screens::ClanFragmentKind;

AlertsFeature& ResultsAlerts() {
  return GameCore::QVGC::Features()->GetFeature<AlertsFeature>();
}

class VersusEventFragment final : public ClanFragment {
 public:
  ClanFragmentKind Kind() const override { return ClanFragmentKind::VersusEvent; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, accentColor, leftBlock, rightBlock); }

 protected:
  void OnCreated() override;

 private:
  void OnFrame() override;
  void DataUpdate();
  void TakeReward();

  Engine::Color accentColor;  // of the loader
  Engine::Ref<VersusEventLeftBlockController> leftBlock;
  Engine::Ref<VersusEventRightBlockController> rightBlock;

  VersusEvent* versusEvent = nullptr;
  // Shared, so the data shown stay alive until the next DataUpdate even if the event replaces its
  // own.
  std::shared_ptr<const VersusEventData> eventData;
  // Set at the first attempt and not cleared again, since success and failure both end in closing
  // the page.
  bool isTaking = false;
};

const Engine::ComponentType<VersusEventFragment> versusEventFragmentType;
const GameCore::Features::Screens::Fragments::FragmentOpener versusEventOpener(ClanFragmentKind::VersusEvent,
                                                                               "versus/results/Page");

void VersusEventFragment::OnCreated() {
  versusEvent = &TheVersusEvent();
  // Has to come before DataUpdate, because the left block uses the event as soon as it gets data.
  leftBlock->Inject(*versusEvent);
  leftBlock->OnAdditionalInfoClick.Add(
      *this, [] { ResultsAlerts().AddAlert(std::make_shared<VersusEventChestsAlert>()); });
  leftBlock->OnTakeRewardClick.Add(*this, [this] { TakeReward(); });
  versusEvent->OnEventStateChanged.Add(*this, [this](ClanEvent&) { DataUpdate(); });
  // The blocks look up their texts in SetData, so a full update is enough to change the language.
  GameCore::Features::Localization::LocalizationFeature::OnLocalizeEvent().Add(*this,
                                                                               [this] { DataUpdate(); });
  DataUpdate();
}

// Closes the page if there are no data, for example after the player has left his clan.
void VersusEventFragment::DataUpdate() {
  if (Disposed()) return;
  eventData = versusEvent->Data();
  // Both blocks take the data by reference, so there is nothing to give them here.
  if (!eventData) return CloseRequest();
  leftBlock->SetData(*eventData);
  rightBlock->SetData(*eventData, State().Game()->PlayerId());
}

void VersusEventFragment::OnFrame() {
  if (!eventData) return;
  // Counts down to the end of the event, unlike the timer on the landing panel, which waits for
  // energy.
  leftBlock->UpdateTimer(static_cast<float>(eventData->EndTime - TimeModule::ActualTime()));
  versusEvent->RefreshIfDue();
}

// GetReward gives the chest, even if the page is closed by then. The callbacks here only show it.
void VersusEventFragment::TakeReward() {
  const bool canTake = eventData && eventData->RewardStatus == EventRewardStatus::RewardAvailable;
  // The exchange comes last, so a press without an available reward doesn't set the flag. A second
  // press during the request stops here.
  if (!canTake || std::exchange(isTaking, true)) return;
  ShowLoader({.background = accentColor});
  ResultsAlerts().AddBlocker(versusEvent, AlertKinds::Prize);
  // These two touch the page and are therefore bound to it. The callbacks built from them are not,
  // as they have work to do even when the page is gone.
  const GameCore::Block<> hideLoader = Engine::Bound(*this, [this] { HideLoader(); });
  const GameCore::Block<> close = Engine::Bound(*this, [this] { CloseRequest(); });
  // Holds the event and not the page. The blocker was added under the event's pointer and must be
  // removed under the same one, whether or not the page still exists.
  const auto end = [event = versusEvent, close] {
    ResultsAlerts().RemoveBlocker(event);
    close();
  };
  // Here `end` isn't called but handed to the alert with the chest, so the blocker and the page
  // stay until the alert calls it. The chest must not be null.
  const auto show = [end, hideLoader](const std::shared_ptr<const VersusEventChest>& chest) {
    hideLoader();
    ResultsAlerts().AddAlert(std::make_shared<VersusEventChestAlert>(chest->ClanPlace(), chest, end));
  };
  // With no alert to call `end`, it is called right here. Otherwise the Prize blocker would
  // remain.
  const auto fail = [end, hideLoader](auto&&...) {
    hideLoader();
    GameCore::Features::Notifications::NotificationsFeatureExtensions::ShowWarning("QVGC_INIT_ERROR_TITLE");
    end();
  };
  // Passed without Bound on purpose of the blocker: if they were dropped with the page, nothing
  // would remove it.
  versusEvent->GetReward(show, fail);
}

}  // namespace
}  // namespace Quenvale::Clans
