#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {

// Plays the sounds and music that SoundManager asks for, unless the player has switched them off.
class AudioSourceContorller final : public Engine::Component {
 protected:
  void OnStart() override;
};

}  // namespace Quenvale::Emberfield::Model
