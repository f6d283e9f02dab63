#pragma once

#include <cstdint>

#include "data/Names.h"

namespace Quenvale::GameCore::Features::Save {

enum class SaveCodecType : std::int32_t {
  Base64Obsolete = 0,
  Blowfish = 1,
};
ENGINE_NAMES(SaveCodecType, Base64Obsolete, Blowfish)

}  // namespace Quenvale::GameCore::Features::Save
