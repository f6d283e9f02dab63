#pragma once

#include <string>

#include "Samples.h"

namespace Sounds {

// The bytes of an Ogg Vorbis file. The same samples always give the same. A loop says in its tags from where
// to where it is repeated, which players go by.
std::string EncodeVorbis(const Samples& samples, bool isLoop);

}  // namespace Sounds
