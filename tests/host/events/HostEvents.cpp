// The calendar of events. The framework only plays the versus event. For others the host has a panel, and
// pays the rewards that the server's events.json names.

#include "host/HostButton.h"
#include "host/HostClan.h"
#include "host/HostGame.h"
#include "host/versus/HostVersus.h"
#include "scene/ComponentType.h"
#include "shelf/events/EventsFeature.h"
#include "shelf/versus/VersusEvent.h"
#include "ui/screens/ScreensFeature.h"
#include "ui/screens/panels/CorePanel.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore::Features;

const HostButton calendar("Events", "Calendar", [] {
  InClan([] {
    GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenFragment(Screens::CoreFragmentKind::Events);
  });
});

// Stands in for the game of such an event.
class EventPanel final : public Screens::Panels::CorePanel {};
const Engine::ComponentType<EventPanel> eventPanelType;

bool IsPlayedHere(std::int32_t eventType) {
  return eventType != Events::EventsFeature::Constants::VersusEvent;
}

}  // namespace

// Called for the versus event only if its data are missing or old.
bool HostGameAdapter::ShowEventScreen(std::int32_t eventType) {
  IsPlayedHere(eventType) ? OpenPanel("events/Panel") : LoadAndOpenMap();
  return true;
}

bool HostGameAdapter::CheckCanBattle(std::int32_t eventType, std::int64_t, const Engine::Json&) const {
  return IsPlayedHere(eventType) || Quenvale::Clans::TheVersusEvent().State().EnergyState.CurrentEnergy > 0;
}

void HostGameAdapter::TakeEventReward(std::int32_t, std::int32_t, const Engine::Json& reward, Block<> onSuccess) {
  Give(reward["type"].ToString(), reward["amount"].ToDouble());
  onSuccess();
}

}  // namespace Host
