// Turns the recipe of one sound into a WAV file. README.md describes recipes.

#include <fmt/format.h>

#include <cmath>
#include <cstdint>
#include <cstdio>
#include <exception>
#include <fstream>
#include <stdexcept>
#include <string>

#include "Recipe.h"
#include "Synthesizer.h"

namespace {

void Append(std::string& bytes, std::uint32_t value, int count) {
  for (int i = 0; i < count; ++i) bytes += static_cast<char>(value >> (8 * i));
}

void WriteWav(const Sounds::Samples& samples, const std::string& file) {
  const std::uint32_t size = samples.size() * 4;
  std::string bytes = "RIFF";
  Append(bytes, 36 + size, 4);
  bytes += "WAVEfmt ";
  Append(bytes, 16, 4);
  Append(bytes, 1, 2);  // plain samples
  Append(bytes, 2, 2);  // two sides
  Append(bytes, Sounds::kRate, 4);
  Append(bytes, Sounds::kRate * 4, 4);  // bytes a second
  Append(bytes, 4, 2);                  // bytes for both sides
  Append(bytes, 16, 2);                 // bits for one
  bytes += "data";
  Append(bytes, size, 4);
  for (const Sounds::Sample& sample : samples) {
    Append(bytes, static_cast<std::uint32_t>(std::lround(sample.left * 32767)), 2);
    Append(bytes, static_cast<std::uint32_t>(std::lround(sample.right * 32767)), 2);
  }
  std::ofstream stream(file, std::ios::binary);
  stream << bytes;
  if (!stream.flush()) throw std::runtime_error(fmt::format("{} can't be written", file));
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    fmt::print(stderr, "usage: build_sounds <recipe.json> <out.wav>\n");
    return 2;
  }
  try {
    WriteWav(Sounds::Render(Sounds::ReadRecipe(arguments[1])), arguments[2]);
    return 0;
  } catch (const std::exception& error) {
    fmt::print(stderr, "{}: {}\n", arguments[1], error.what());
    return 1;
  }
}
