#pragma once

#include "clans/service/core/ClansFeature.h"
#include "ui/screens/panels/CorePanel.h"

namespace Quenvale::Clans {

// A panel on the clans' layer.
class ClanPanel : public GameCore::Features::Screens::Panels::CorePanel {
 protected:
  ClanCore& Core() const { return TheClans(); }
  IState& State() const { return Core().State(); }
};

}  // namespace Quenvale::Clans
