// The calendar of events. Those that the framework doesn't play are the host's: it has a panel for them, and pays
// into the wallet what the server's events.json says.

#include "host/HostButton.h"
#include "host/HostClan.h"
#include "host/HostGame.h"
#include "retention/events/EventsFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore::Features;

const HostButton calendar("Events", "Calendar", [] {
  InClan([] {
    GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenFragment(Screens::CoreFragmentKind::Events);
  });
});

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
  return IsPlayedHere(eventType);
}

void HostGameAdapter::TakeEventReward(std::int32_t, std::int32_t, const Engine::Json& reward, Block<> onSuccess) {
  Give(reward["type"].ToString(), reward["amount"].ToDouble());
  onSuccess();
}

}  // namespace Host
