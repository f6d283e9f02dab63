#pragma once

#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::Clans {

class LandingClanPanel;

// What a game shows above the middle of the landing, as how an event stands. Its template is named by the
// clans' configuration ("landigGameSection"). It comes and goes by itself, and begins hidden.
class GameSection : public Engine::Component {
 public:
  // They cover and uncover what the landing has in its place.
  Engine::Event<> OnShow;
  Engine::Event<> OnHide;

  virtual void SetData(LandingClanPanel& landing) = 0;  // once, before anything else
  virtual void UpdateInfo() = 0;                        // the player has come back, or asks what is new
};

}  // namespace Quenvale::Clans
