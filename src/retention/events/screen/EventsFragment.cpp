#include "application/Application.h"
#include "core/clock/TimeModule.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "motion/Motion.h"
#include "retention/events/screen/EventsLeftBlockController.h"
#include "retention/events/screen/EventsRightBlockController.h"
#include "scene/ComponentType.h"
#include "ui/fragments/Fragment.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

// The page of the calendar. The player enters what runs and takes rewards for what has ended; either closes
// the page.
class EventsFragment final : public Screens::Fragments::CoreFragment {
 public:
  Screens::CoreFragmentKind Kind() const override { return Screens::CoreFragmentKind::Events; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, accentColor, titleColor, eventsLeftBlockController, eventsRightBlockController);
  }

 protected:
  void OnCreated() override;
  void RequestUnload() override {}  // its pictures stay

 private:
  void OnFrame() override;
  void LoadRequest();
  void OnDataLoaded();
  void SetLeftBlock();
  void Load(FailBlock onFail);
  void ReloadIfCurrentEnded();

  void ClaimReward(const EventsItemData& event);
  void TakeReward(const EventsItemData& event, const Block<>& submit);
  void ShowEvent(const EventsItemData& event);
  void CloseSoon();

  Engine::Color accentColor;  // of the loader
  Engine::Color titleColor;
  Engine::Ref<EventsLeftBlockController> eventsLeftBlockController;
  Engine::Ref<EventsRightBlockController> eventsRightBlockController;

  Engine::Ref<EventsFeature> eventsFeature;
  IGameAdapter* gameAdapter = nullptr;
  float secondTimer = 0;
  bool isUpdate = false;  // it waits for the calendar, or for the player to try again
};

const Engine::ComponentType<EventsFragment> eventsFragmentType;

void TellOfFailure() {
  Notifications::NotificationsFeatureExtensions::ShowWarning("QVGC_INIT_ERROR_TITLE");
}

void EventsFragment::OnCreated() {
  const IFeatureStorage& features = *QVGC::Features();
  eventsFeature = features.GetFeature<EventsFeature>();
  gameAdapter = features.GetFeature<CoreDefaults::CoreDefaultsFeature>().GameAdapter();
  LoadRequest();
}

void EventsFragment::LoadRequest() {
  HideError();
  Load([this](auto&&...) {
    SetLeftBlock();
    HideLoader();
    ShowError([this] { LoadRequest(); });
  });
}

void EventsFragment::Load(FailBlock onFail) {
  isUpdate = true;
  ShowLoader({.background = accentColor, .textColor = titleColor});
  eventsFeature->GetMainInfo(Engine::Bound(*this, [this] { OnDataLoaded(); }),
                             Engine::Bound(*this, std::move(onFail)));
}

void EventsFragment::SetLeftBlock() {
  eventsLeftBlockController->SetData(
      *eventsFeature, [this](EventType type) { eventsRightBlockController->OnPageChanged(type); });
}

// The wide layout begins with a tab that has something to show.
void EventsFragment::OnDataLoaded() {
  if (Disposed()) return;
  eventsRightBlockController->SetData(
      *eventsFeature, [this](const auto& event) { ShowEvent(event); },
      [this](const auto& event) { ClaimReward(event); }, *gameAdapter);
  SetLeftBlock();
  const EventsData& data = *eventsFeature->Data();
  if (InLandscapeOrientation() && data.currentEvents.empty()) {
    const bool hasReward = std::ranges::any_of(data.historyEvents, &EventsItemData::canTakeReward);
    eventsLeftBlockController->OnButtonSelected(hasReward ? EventType::History : EventType::Future);
  }
  HideLoader();
  isUpdate = false;
}

void EventsFragment::OnFrame() {
  if (isUpdate) return;
  secondTimer -= Engine::The<Engine::Clock>().FrameTime();
  if (secondTimer > 0) return;
  secondTimer = 1;
  eventsLeftBlockController->UpdateCounters();
  ReloadIfCurrentEnded();
  eventsRightBlockController->UpdateData();
}

void EventsFragment::ReloadIfCurrentEnded() {
  if (!eventsRightBlockController->HaveCurrentEventsSpawned()) return;
  const bool hasEnded = std::ranges::any_of(eventsFeature->Data()->currentEvents, [](const auto& event) {
    return event.endDate < Chronometer::TimeModule::ActualTime();
  });
  if (hasEnded) Load([this](auto&&...) { CloseRequest(); });
}

void EventsFragment::ClaimReward(const EventsItemData& event) {
  if (eventsFeature->IsContainsInRewardsTaken(event.endDate)) return;
  ShowLoader({.background = accentColor, .textColor = titleColor});
  const auto fail = [this](auto&&...) {
    HideLoader();
    TellOfFailure();
  };
  eventsFeature->TakeRewardAndSubmitResult(
      event.eventId,
      Engine::Bound(*this, [this, event](const Block<>& submit) { TakeReward(event, submit); }),
      Engine::Bound(*this, fail));
}

// The page closes whether or not the game has paid by then.
void EventsFragment::TakeReward(const EventsItemData& event, const Block<>& submit) {
  const Block<> hideLoader = Engine::Bound(*this, [this] { HideLoader(); });
  eventsFeature->TakeReward(event, [hideLoader, submit] {
    hideLoader();
    submit();
  });
  CloseSoon();
}

void EventsFragment::ShowEvent(const EventsItemData& event) {
  eventsFeature->OpenEvent(event) ? CloseSoon() : TellOfFailure();
}

void EventsFragment::CloseSoon() {
  Engine::After(*this, 0.1f, [this] { CloseRequest(); });
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Events
