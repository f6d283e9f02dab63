#pragma once

#include <string>

#include "Samples.h"

namespace Sounds {

// The bytes of an Ogg Vorbis file. The same samples always give the same bytes. The tags of a loop say which
// part to repeat.
std::string EncodeVorbis(const Samples& samples, bool isLoop);

}  // namespace Sounds
