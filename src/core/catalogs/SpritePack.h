#pragma once

#include "data/Fields.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore {

struct SpritePack {
  Engine::SpriteHandle bigIcon;
  Engine::SpriteHandle smallIcon;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, bigIcon, smallIcon); }
};

}  // namespace Quenvale::GameCore
