// The panel for the leagues of an arena. The host has no arena, so it is empty.

#include "host/HostButton.h"
#include "host/HostGame.h"
#include "shelf/leagues/PVPArenaLeaguesPanel.h"
#include "ui/screens/ScreensFeature.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore::Features;

const HostButton open("Arena", "Leagues", [] {
  GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenPVPArenaLeaguesPanel(
      std::make_shared<PVPArena::PVPArenaLeaguesPanelOptions>());
});

}  // namespace
}  // namespace Host
