#pragma once

#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::Clans {

class LandingClanPanel;

// A game's own block above the middle of the landing, for example for an event. The clans' configuration
// names its template ("landigGameSection"). The block decides itself whether it is shown.
class GameSection : public Engine::Component {
 public:
  // Raised by the section itself: it takes the place of other objects.
  Engine::Event<> OnShow;
  Engine::Event<> OnHide;

  virtual void SetData(LandingClanPanel& landing) = 0;  // called once, before UpdateInfo
  virtual void UpdateInfo() = 0;                        // called when the landing or its chat is updated
};

}  // namespace Quenvale::Clans
