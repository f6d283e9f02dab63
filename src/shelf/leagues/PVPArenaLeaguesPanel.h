#pragma once

#include "ui/screens/panels/CorePanel.h"

namespace Quenvale::GameCore::Features::PVPArena {

class PVPArenaLeaguesPanelOptions : public Screens::Panels::PanelOptions {};

// An empty panel for the leagues of an arena. The game puts the content into the panel's template, which it
// names in the settings of the screens.
class PVPArenaLeaguesPanel : public Screens::Panels::CorePanelWithOptions<PVPArenaLeaguesPanelOptions> {};

}  // namespace Quenvale::GameCore::Features::PVPArena
