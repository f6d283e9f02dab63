#pragma once

#include "data/Fields.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// Which events the clans of this game hold, and how the landing shows each.
struct ClanEventsSettings {
  bool battleEventEnabled = false;
  Engine::Template battleEventCard;
  bool versusEventEnabled = false;
  Engine::Template versusEventCard;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, battleEventEnabled, battleEventCard, versusEventEnabled, versusEventCard);
  }
};

}  // namespace Quenvale::Clans
