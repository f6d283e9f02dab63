#pragma once

#include "scene/Component.h"

namespace Quenvale::Emberfield::Model {

// Makes a scene heard: plays what the sound manager asks for, as far as the player has sound switched on.
class AudioSourceContorller final : public Engine::Component {
 protected:
  void OnStart() override;
};

}  // namespace Quenvale::Emberfield::Model
