#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

namespace Workshop {

struct Pixel {
  std::uint8_t red = 0, green = 0, blue = 0, alpha = 0;
};

// Pixels in rows from the top, with straight alpha.
struct Picture {
  int width = 0;
  int height = 0;
  std::vector<Pixel> pixels;

  Picture() = default;
  Picture(int width, int height) : width(width), height(height), pixels(std::size_t(width) * height) {}

  Pixel& At(int x, int y) { return pixels[std::size_t(y) * width + x]; }
  const Pixel& At(int x, int y) const { return pixels[std::size_t(y) * width + x]; }
};

// ReadPng and WritePixels throw if the file cannot be read or written.
Picture ReadPng(const std::filesystem::path& file);
// Writes the picture in the game's own format, which is smaller than a PNG and faster to read:
//
//   "PIXELS" and two bytes of 0, then width, height and the number of colours, four bytes each, little-endian
//   the rest, compressed as one frame of Zstandard: the colours, each like a Pixel, then row by row the
//   number of each pixel's colour, in two bytes
//
// If there are more colours than two bytes can count, the number of colours is 0, and the rows hold the
// pixels themselves.
void WritePixels(const Picture& picture, const std::filesystem::path& file);

}  // namespace Workshop
