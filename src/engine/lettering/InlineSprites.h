#pragma once

#include <vector>

#include "data/Settings.h"
#include "pictures/SpriteHandle.h"

namespace Engine {

// The pictures that "<sprite=N>" puts into a text, counted from 0:
//
//   { "InlineSprites": { "sprites": ["icons/ember", "icons/arrow"] } }
class InlineSprites final : public SettingsObject {
 public:
  std::vector<SpriteHandle> sprites;

  void Describe(Fields& field) override { ENGINE_FIELDS(field, sprites); }
};

}  // namespace Engine
