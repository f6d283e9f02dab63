#pragma once

#include "data/Fields.h"
#include "data/Settings.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// Which events the clans of this game have, and how the landing page shows them.
struct ClanEventsSettings {
  bool battleEventEnabled = false;
  Engine::Template battleEventCard;
  bool versusEventEnabled = false;
  Engine::Settings<Engine::SettingsObject> eventViewConfig;  // a VersusEventViewConfig for the versus event
  Engine::Template versusEventCard;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, battleEventEnabled, battleEventCard, versusEventEnabled, eventViewConfig,
                  versusEventCard);
  }
};

}  // namespace Quenvale::Clans
