#pragma once

#include "ui/screens/panels/CorePanel.h"

namespace Quenvale::GameCore::Features::PVPArena {

class PVPArenaLeaguesPanelOptions : public Screens::Panels::PanelOptions {};

// The frame for the leagues of an arena. What it shows is up to the game: its template, which the settings of
// the screens name, brings the content along.
class PVPArenaLeaguesPanel : public Screens::Panels::CorePanelWithOptions<PVPArenaLeaguesPanelOptions> {};

}  // namespace Quenvale::GameCore::Features::PVPArena
