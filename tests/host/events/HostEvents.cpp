// The calendar of events. Those that the framework doesn't play are the host's: it has a panel for them, and pays
// into the wallet what the server's events.json says.

#include "clans/modules/versus/VersusEvent.h"
#include "host/HostButton.h"
#include "host/HostClan.h"
#include "host/HostGame.h"
#include "retention/events/EventsFeature.h"
#include "scene/ComponentType.h"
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

// Stands for the game that a player would find there.
class EventPanel final : public Screens::Panels::CorePanel {};
const Engine::ComponentType<EventPanel> eventPanelType;

bool IsPlayedHere(std::int32_t eventType) {
  return eventType != Events::EventsFeature::Constants::VersusEvent;
}

}  // namespace

bool HostGameAdapter::ShowEventScreen(std::int32_t eventType) {
  if (!IsPlayedHere(eventType)) return false;
  OpenPanel("events/Panel");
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
