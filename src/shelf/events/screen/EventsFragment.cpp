#include "application/Application.h"
#include "core/clock/TimeModule.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "shelf/events/screen/EventsLeftBlockController.h"
#include "shelf/events/screen/EventsRightBlockController.h"
#include "ui/fragments/Fragment.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

// The page of the calendar. Here the player opens the current event, or takes the reward of an ended one.
// Both close the page.
class EventsFragment final : public Screens::Fragments::CoreFragment {
 public:
  Screens::CoreFragmentKind Kind() const override { return Screens::CoreFragmentKind::Events; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, accentColor, titleColor, eventsLeftBlockController, eventsRightBlockController);
  }

 protected:
  void OnCreated() override;
  void RequestUnload() override {}  // closing the page releases no pictures

 private:
  void OnFrame() override;
  void LoadRequest();
  void OnDataLoaded();
  void SetLeftBlock();
  void Load(FailBlock onFail);
  void ReloadIfOutdated();

  void TakeReward(const EventsItemData& event);
  void ShowEvent(const EventsItemData& event);
  void CloseSoon();

  Engine::Color accentColor;  // of the loader
  Engine::Color titleColor;
  Engine::Ref<EventsLeftBlockController> eventsLeftBlockController;
  Engine::Ref<EventsRightBlockController> eventsRightBlockController;

  Engine::Ref<EventsFeature> eventsFeature;
  IGameAdapter* gameAdapter = nullptr;
  float secondTimer = 0;
  bool isUpdate = false;      // waits for the calendar, or for the player to try again
  std::int64_t loadTime = 0;  // of the calendar, in Unix seconds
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

// Without a current event, the wide layout begins with another tab.
void EventsFragment::OnDataLoaded() {
  if (Disposed()) return;
  eventsRightBlockController->SetData(
      *eventsFeature, [this](const auto& event) { ShowEvent(event); },
      [this](const auto& event) { TakeReward(event); }, *gameAdapter);
  SetLeftBlock();
  const EventsData& data = *eventsFeature->Data();
  if (InLandscapeOrientation() && data.currentEvents.empty()) {
    const bool hasReward = std::ranges::any_of(data.historyEvents, &EventsItemData::canTakeReward);
    eventsLeftBlockController->OnButtonSelected(hasReward ? EventType::History : EventType::Future);
  }
  HideLoader();
  isUpdate = false;
  loadTime = Chronometer::TimeModule::ActualTime();
}

void EventsFragment::OnFrame() {
  if (isUpdate) return;
  secondTimer -= Engine::The<Engine::Clock>().FrameTime();
  if (secondTimer > 0) return;
  secondTimer = 1;
  eventsLeftBlockController->UpdateCounters();
  ReloadIfOutdated();
  eventsRightBlockController->UpdateData();
}

// Loads the calendar again when an event ends or begins: usually once, even if the server's clock lags.
void EventsFragment::ReloadIfOutdated() {
  const std::int64_t now = Chronometer::TimeModule::ActualTime();
  const EventsData& data = *eventsFeature->Data();
  const bool hasEnded =
      eventsRightBlockController->HaveCurrentEventsSpawned() &&
      std::ranges::any_of(data.currentEvents, [&](const auto& event) { return event.endDate < now; });
  const bool hasBegun = std::ranges::any_of(data.futureEvents, [&](const auto& event) {
    return event.startDate > loadTime && event.startDate <= now;
  });
  if (hasEnded || hasBegun) Load([this](auto&&...) { CloseRequest(); });
}

// Once the server has agreed, the player gets the reward, even if he has closed the page by then. The page
// closes without waiting for the game to pay.
void EventsFragment::TakeReward(const EventsItemData& event) {
  if (eventsFeature->IsContainsInRewardsTaken(event.endDate)) return;
  ShowLoader({.background = accentColor, .textColor = titleColor});
  const Block<> closeSoon = Engine::Bound(*this, [this] { CloseSoon(); });
  const Block<> hideLoader = Engine::Bound(*this, [this] { HideLoader(); });
  const auto take = [&events = *eventsFeature, event, closeSoon, hideLoader](const Block<>& submit) {
    closeSoon();
    events.TakeReward(event, [hideLoader, submit] {
      hideLoader();
      submit();
    });
  };
  const auto fail = [this](auto&&...) {
    HideLoader();
    TellOfFailure();
  };
  eventsFeature->TakeRewardAndSubmitResult(event.eventId, take, Engine::Bound(*this, fail));
}

void EventsFragment::ShowEvent(const EventsItemData& event) {
  eventsFeature->OpenEvent(event) ? CloseSoon() : TellOfFailure();
}

void EventsFragment::CloseSoon() {
  Engine::After(*this, 0.1f, [this] { CloseRequest(); });
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Events
