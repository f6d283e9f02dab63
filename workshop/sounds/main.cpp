// Turns the recipe of one sound into a WAV file, or an Ogg Vorbis file. README.md describes recipes.

#include <fmt/format.h>

#include <cmath>
#include <cstdint>
#include <cstdio>
#include <exception>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <string>

#include "Recipe.h"
#include "Synthesizer.h"
#include "Vorbis.h"

namespace {

// Low byte first, as WAV wants its numbers: 44100 (0xAC44) in 4 bytes becomes 44 AC 00 00.
void Append(std::string& bytes, std::uint32_t value, int count) {
  for (int i = 0; i < count; ++i) bytes += static_cast<char>(value >> (8 * i));
}

std::string EncodeWav(const Sounds::Samples& samples) {
  const std::uint32_t size = samples.size() * 4;
  std::string bytes = "RIFF";
  // Counts what follows this field: 4 bytes of "WAVE", 24 of the format chunk, 8 of the data
  // chunk's head, then the samples.
  Append(bytes, 36 + size, 4);
  bytes += "WAVEfmt ";
  Append(bytes, 16, 4);
  Append(bytes, 1, 2);  // plain samples
  Append(bytes, 2, 2);  // two sides
  Append(bytes, Sounds::kRate, 4);
  Append(bytes, Sounds::kRate * 4, 4);  // bytes a second
  Append(bytes, 4, 2);                  // bytes for both sides
  Append(bytes, 16, 2);                 // bits for one side
  bytes += "data";
  Append(bytes, size, 4);
  for (const Sounds::Sample& sample : samples) {
    // Render throws on peaks above 1, so this stays within 16 bits. Negative values keep their
    // two's complement: -1 becomes -32767, stored as 01 80.
    Append(bytes, static_cast<std::uint32_t>(std::lround(sample.left * 32767)), 2);
    Append(bytes, static_cast<std::uint32_t>(std::lround(sample.right * 32767)), 2);
  }
  return bytes;
}

void Write(const Sounds::Recipe& recipe, const std::filesystem::path& file) {
  // Comes before the file is opened, which empties it: a recipe that fails to render leaves an
  // earlier result intact.
  const Sounds::Samples samples = Sounds::Render(recipe);
  std::ofstream stream(file, std::ios::binary);
  stream << (file.extension() == ".ogg" ? Sounds::EncodeVorbis(samples, recipe.loopLength > 0)
                                        : EncodeWav(samples));
  // A failed opening shows up here too, since the stream keeps its error state.
  if (!stream.flush()) throw std::runtime_error(fmt::format("{} can't be written", file.string()));
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    fmt::print(stderr, "usage: build_sounds <recipe.json> <out.wav|out.ogg>\n");
    return 2;
  }
  try {
    Write(Sounds::ReadRecipe(arguments[1]), arguments[2]);
    return 0;
  } catch (const std::exception& error) {
    fmt::print(stderr, "{}: {}\n", arguments[1], error.what());
    return 1;
  }
}
