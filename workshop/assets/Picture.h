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

// Both throw if the file cannot be read or written.
Picture ReadPng(const std::filesystem::path& file);
// In the program's own form, which it reads faster than a PNG, and which takes less room:
//
//   "PIXELS" and two bytes of 0, then width, height and the number of colours, four bytes each, little-endian
//   the rest, compressed as one frame of Zstandard: the colours, each like a Pixel, then row by row the
//   number of each pixel's colour, in two bytes
//
// If there are more colours than two bytes can count, their number is 0, and the rows hold the pixels
// themselves.
void WritePixels(const Picture& picture, const std::filesystem::path& file);

}  // namespace Workshop
