// The versus event on the clans' landing panel: the player's energy and the clans while it runs, and the
// podium afterwards. A press opens the map.

#include "clans/ui/landing/LandingClanPanel.h"
#include "core/clock/TimeModule.h"
#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "libs/text/DateUtils.h"
#include "scene/ComponentType.h"
#include "shelf/clanevents/EventsCore.h"
#include "shelf/events/EventsFeature.h"
#include "shelf/versus/ui/results/FillByPlace.h"
#include "shelf/versus/ui/results/VersusEventClanPreviewController.h"
#include "shelf/versus/ui/results/VersusEventClanRewardPosController.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Clans {
namespace {

using Engine::Ref;
using GameCore::Block;
using GameCore::Features::Chronometer::TimeModule;

// The section while the event runs.
class VersusEventBattleRootController final : public Engine::Component {
 public:
  // Shows either the energy or the time until the next one. With 2 of 5 the text is "2/5" and the
  // timer is hidden; with 0 the energy container is hidden and the timer takes over.
  void SetData(const VersusEventEnergyState& energy, const VersusEventData& data) {
    energyContainer->SetActive(energy.CurrentEnergy > 0);
    timerText->Object().SetActive(energy.CurrentEnergy <= 0);
    energyText->SetText(Engine::Format("{0}/{1}", energy.CurrentEnergy, energy.MaxEnergy));
    UpdateTimer(energy);
    FillByPlace(clanPreviews, data, [&](VersusEventClanPreviewController& preview, const Clan& clan) {
      // ClanTotal is passed as the override, so the stars here leave out the bonus for held
      // points: with 120 stars and a bonus of 15 the view shows 120, not 135.
      preview.SetData(clan, TheVersusEvent().IsUserClan(clan), data, TheClans().ClanIcons(),
                      VersusStandings::ClanTotal(data, clan.Id));
    });
  }
  // Also called by the section's Tick, between calls of SetData. It changes just the text; the
  // switch from timer to energy waits for the next SetData.
  void UpdateTimer(const VersusEventEnergyState& energy) {
    const auto left = static_cast<float>(energy.EnergyRegenDate - TimeModule::ActualTime());
    timerText->SetText(GameCore::DateUtils::BuildHHMMSS(left));
  }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, clanPreviews, energyContainer, energyText, timerText);
  }

 private:
  VersusEventClanPreviews clanPreviews;
  Ref<Engine::SceneObject> energyContainer;
  Ref<Engine::Text> energyText;
  Ref<Engine::Text> timerText;  // until the player gets energy
};

// The section after the event.
class VersusEventRewardRootController final : public Engine::Component {
 public:
  void SetData(const VersusEventData& data) {
    // Any other status, a reward already taken included, shows additionalInfoText instead.
    const bool canTake = data.RewardStatus == EventRewardStatus::RewardAvailable;
    takeRewardText->SetActive(canTake);
    additionalInfoText->SetActive(!canTake);
    ShowPodium(podium, data);
    // The localized text is itself the format into which the place is put, so it has to be looked
    // up again after a change of language.
    const std::string& format = GameCore::Features::Localization::TheTexts().Get(clanPosKey);
    clanPositionText->SetText(Engine::Format(format, TheVersusEvent().GetCurrentPlaceByClan()));
    if (additionalClanPositionText) additionalClanPositionText->SetActive(false);
  }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, takeRewardText, additionalInfoText, podium, clanPositionText,
                  additionalClanPositionText, clanPosKey);
  }

 private:
  Ref<Engine::SceneObject> takeRewardText;
  Ref<Engine::SceneObject> additionalInfoText;
  VersusEventPodium podium;
  Ref<Engine::Text> clanPositionText;
  Engine::OptionalRef<Engine::SceneObject> additionalClanPositionText;
  std::string clanPosKey = "QVGC_CLAN_VERSUS_CLAN_POS";
};

// Chooses between the two roots above and keeps their data fresh. SetData subscribes and starts
// Tick, which moves the timer and lets the event refresh itself. State changes and language
// changes lead to UpdateMainInfo, which redraws from the data at hand. UpdateInfo and the buttons
// go through RequestUpdateInfo to the server, with at most one such request of this section at a
// time.
class VersusEventSectionController final : public GameSection {
 public:
  void SetData(LandingClanPanel& landingClanPanel) override;
  void UpdateInfo() override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, battleRoot, rewardRoot, buttons); }

 private:
  bool CheckEventAvailable() const;
  void UpdateMainInfo();
  void Tick();
  void RequestUpdateInfo(Block<> onSuccess);
  void OpenMap();

  Ref<VersusEventBattleRootController> battleRoot;
  Ref<VersusEventRewardRootController> rewardRoot;
  std::vector<Ref<Engine::Button>> buttons;

  // Set in SetData before the buttons are connected, since their requests show the loader on it.
  Ref<LandingClanPanel> landing;
  VersusEvent* versusEvent = nullptr;  // null in a game without events
  // True from the call of ValidateUserInfo until either of its callbacks runs.
  bool isValidationActive = false;
  // True while GetMainInfo is under way. Later requests then join the running one.
  bool isRequestActive = false;
  Block<> whenUpdated;  // opens the map if the player waits for it
};

const Engine::ComponentType<VersusEventBattleRootController> versusBattleRootType;
const Engine::ComponentType<VersusEventRewardRootController> versusRewardRootType;
const Engine::ComponentType<VersusEventSectionController> versusSectionType;

void VersusEventSectionController::SetData(LandingClanPanel& landingClanPanel) {
  // Leaves versusEvent null and subscribes to nothing, so the section stays hidden and UpdateInfo
  // returns at once.
  if (!TheClans().State().ClanModules().IsModuleActive<EventsCore>()) return Object().SetActive(false);
  landing = landingClanPanel;
  versusEvent = &TheVersusEvent();
  for (const auto& button : buttons) {
    // A press asks the server first, and the map opens only after a successful answer.
    button->Clicked.Add(*this, [this] { RequestUpdateInfo([this] { OpenMap(); }); });
  }
  versusEvent->OnEventStateChanged.Add(*this, [this](ClanEvent&) { UpdateMainInfo(); });
  GameCore::Features::Localization::LocalizationFeature::OnLocalizeEvent().Add(*this,
                                                                               [this] { UpdateMainInfo(); });
  UpdateMainInfo();
  // Tick plans its own next run, so it is started just here.
  Tick();
}

// ---- What is seen ----

// Whether there is an event whose reward the player hasn't taken in the calendar.
bool VersusEventSectionController::CheckEventAvailable() const {
  const IState& state = TheClans().State();
  const Engine::Json& event = state.Events()["clan_battle"];
  // The type is checked before a field is read, as the entry can be something other than an
  // object.
  if (!state.IsMember() || !event.IsObject()) return false;
  const Engine::Json& end = event["battle_end_time"];
  const auto* calendar =
      GameCore::Features::Events::EventsFeatureExtensions::Events(*GameCore::QVGC::Features());
  // The calendar knows a taken reward by the end time of its event. Without an end time or a
  // calendar nothing can be looked up, and the event counts as available.
  return end.IsNothing() || !calendar || !calendar->IsContainsInRewardsTaken(end.ToInt64());
}

// Redraws everything from the data at hand and asks the server for nothing, so it may be called as
// often as needed.
void VersusEventSectionController::UpdateMainInfo() {
  // KnowsLatestEvent has to hold before Data() is dereferenced below, which relies on there being
  // data whenever it is true.
  const bool isSeen = versusEvent->KnowsLatestEvent() && CheckEventAvailable();
  // OnShow or OnHide is raised at every update, not just when the visibility changes, so listeners
  // must bear repeats.
  Object().SetActive(isSeen);
  (isSeen ? OnShow : OnHide).Raise();
  if (!isSeen) return;
  const VersusEventData& data = *versusEvent->Data();
  // Both roots are set each time, so the same section can pass from the running event to the
  // podium when BattleFinished changes.
  battleRoot->Object().SetActive(!data.BattleFinished);
  rewardRoot->Object().SetActive(data.BattleFinished);
  if (data.BattleFinished) {
    rewardRoot->SetData(data);
  } else {
    battleRoot->SetData(versusEvent->State().EnergyState, data);
  }
}

// Runs even while the section is hidden: it appears once RefreshIfDue has got data.
void VersusEventSectionController::Tick() {
  // In seconds. Five runs a second keep the countdown from lagging visibly behind the clock.
  constexpr float kDelay = 0.2f;
  battleRoot->UpdateTimer(versusEvent->State().EnergyState);
  versusEvent->RefreshIfDue();
  Engine::AfterRealTime(*this, kDelay, [this] { Tick(); });
}

// ---- What the server says ----

void VersusEventSectionController::UpdateInfo() {
  // SetData has not run yet, or it found the events module inactive.
  if (!versusEvent) return;
  // Shows what is known already, without waiting for the two server calls that follow.
  UpdateMainInfo();
  // A call during a running validation ends here, after its redraw. The callback of the running
  // one goes on to the request.
  if (std::exchange(isValidationActive, true)) return;
  // Serves for success and failure alike: even if the validation fails, the section is redrawn and
  // the event is requested. The flag is cleared first, so that a later UpdateInfo can validate
  // again.
  const auto update = [this](auto&&...) {
    isValidationActive = false;
    UpdateMainInfo();
    if (CheckEventAvailable()) RequestUpdateInfo({});
  };
  TheClans().ValidateUserInfo(Engine::Bound(*this, update), Engine::Bound(*this, update));
}

// Asks the server for the event and then runs onSuccess. An empty block means a refresh in the
// background, which stays silent if it fails.
void VersusEventSectionController::RequestUpdateInfo(Block<> onSuccess) {
  // Stored before the check below, so a press during a background refresh isn't lost: the answer
  // to that refresh opens the map. A second press replaces the first, and an empty block leaves a
  // waiting one in place.
  if (onSuccess) whenUpdated = std::move(onSuccess);
  if (std::exchange(isRequestActive, true)) return;
  landing->ShowLoader(this);
  // Common to both outcomes. It hands out the waiting block and empties whenUpdated, so the block
  // runs at most once and a later background refresh can't open the map.
  const auto end = [this] {
    isRequestActive = false;
    landing->HideLoader(this);
    return std::exchange(whenUpdated, {});
  };
  const auto succeed = [end](const auto&) { GameCore::DelegateUtils::SafeInvoke(end()); };
  const auto fail = [end](auto&&...) {
    using GameCore::Features::Notifications::NotificationsFeatureExtensions;
    // Warns only if a block was waiting, which means that the player has pressed a button. The
    // block itself is dropped without being run.
    if (end()) NotificationsFeatureExtensions::ShowWarning("QVGC_INIT_ERROR_TITLE");
  };
  versusEvent->GetMainInfo(Engine::Bound(*this, succeed), Engine::Bound(*this, fail));
}

void VersusEventSectionController::OpenMap() {
  // Checked again because the player's clan or the calendar can have changed while the request
  // ran.
  if (!CheckEventAvailable()) return;
  GameCore::QVGC::Features()
      ->GetFeature<GameCore::Features::Screens::ScreensFeature>()
      .CoreScreensSystem()
      .OpenFragment(ClanFragmentKind::VersusEventMap);
  landing->Close();
}

}  // namespace
}  // namespace Quenvale::Clans
