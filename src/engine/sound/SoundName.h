#pragma once

#include <compare>
#include <string>
#include <string_view>
#include <utility>

#include "data/Fields.h"

namespace Engine {

// The name of a sound, for fields of components and settings; "" is silence. Names of missing sounds are
// reported when a designer's file is read.
struct SoundName {
  SoundName() = default;
  SoundName(std::string name) : name(std::move(name)) {}
  SoundName(const char* name) : name(name) {}

  std::string name;

  operator std::string_view() const { return name; }
  auto operator<=>(const SoundName&) const = default;
};

// The file in the asset folder; empty if there is none. Effects are WAV files, music is Ogg Vorbis.
std::string FindSoundFile(std::string_view name);
bool SoundExists(std::string_view name);
void DescribeValue(Field& field, SoundName& sound);

}  // namespace Engine
