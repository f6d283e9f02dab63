#pragma once

#include "data/Settings.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::Clans {

// What stands behind the chat of all players in a wide window.
class GlobalChatConfiguration final : public Engine::SettingsObject {
 public:
  const Engine::SpriteHandle& LandscapeBackground() const { return landscapeBackground; }
  float AspectRatio() const { return aspectRatio; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, landscapeBackground, aspectRatio); }

 private:
  Engine::SpriteHandle landscapeBackground;
  float aspectRatio = 1;  // width divided by height
};

}  // namespace Quenvale::Clans
