#pragma once

#include <compare>
#include <string>
#include <string_view>
#include <utility>

#include "data/Fields.h"

namespace Engine {

// A sound as a field of a component or of settings: its name, as Sound plays it; "" is silence. Designers'
// files that name a sound which does not exist are reported.
struct SoundName {
  SoundName() = default;
  SoundName(std::string name) : name(std::move(name)) {}
  SoundName(const char* name) : name(name) {}

  std::string name;

  operator std::string_view() const { return name; }
  auto operator<=>(const SoundName&) const = default;
};

// Below the asset folder; empty if there is none. Effects are WAV files, music is Ogg Vorbis.
std::string FindSoundFile(std::string_view name);
bool SoundExists(std::string_view name);
void DescribeValue(Field& field, SoundName& sound);

}  // namespace Engine
