#include "pictures/Surface.h"

#include <SDL2/SDL_endian.h>
#include <SDL2/SDL_error.h>
#include <SDL2/SDL_image.h>

#include <algorithm>
#include <array>
#include <fstream>
#include <stdexcept>
#include <string>

#include "pictures/AtlasPage.h"

namespace Engine {
namespace {

// More than two atlas pages of the largest size, 4096 x 4096.
constexpr std::uint64_t kMostPixels = 6144 * 6144;

[[noreturn]] void Throw(const std::filesystem::path& file, const std::string& problem) {
  throw std::runtime_error(file.string() + ": " + problem);
}

bool IsAtlasPage(const std::filesystem::path& file) {
  return file.extension() == ".pixels";
}

}  // namespace

Surface MakeSurface(int width, int height) {
  Surface surface(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32));
  if (!surface) throw std::runtime_error(std::string("No memory for a picture: ") + SDL_GetError());
  return surface;
}

Surface ReadPng(const std::filesystem::path& file) {
  ReadPngSize(file);  // throws if the file is no PNG, or too large
  Surface read(IMG_LoadTyped_RW(SDL_RWFromFile(file.c_str(), "rb"), 1, "PNG"));
  if (!read) Throw(file, std::string("can't be read as a picture: ") + SDL_GetError());
  if (read->format->format == SDL_PIXELFORMAT_RGBA32) return read;
  Surface converted(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!converted) Throw(file, SDL_GetError());
  return converted;
}

Vector2 ReadPngSize(const std::filesystem::path& file) {
  // A PNG begins with its signature, a chunk's length and name, and the picture's width and height,
  // big-endian.
  std::array<char, 24> start{};
  std::ifstream stream(file, std::ios::binary);
  if (!stream) Throw(file, "there is no such file");
  stream.read(start.data(), start.size());
  if (!stream || !std::string_view(start.data(), start.size()).starts_with("\x89PNG\r\n\x1a\n"))
    Throw(file, "is no PNG");
  std::array<std::uint32_t, 2> size{};
  std::copy_n(start.data() + 16, sizeof size, reinterpret_cast<char*>(size.data()));
  const std::uint32_t width = SDL_SwapBE32(size[0]);
  const std::uint32_t height = SDL_SwapBE32(size[1]);
  CheckPictureSize(width, height, file);
  return {static_cast<float>(width), static_cast<float>(height)};
}

Surface ReadPicture(const std::filesystem::path& file) {
  return IsAtlasPage(file) ? ReadAtlasPage(file) : ReadPng(file);
}

Vector2 ReadPictureSize(const std::filesystem::path& file) {
  return IsAtlasPage(file) ? ReadAtlasPageSize(file) : ReadPngSize(file);
}

void CheckPictureSize(std::uint32_t width, std::uint32_t height, const std::filesystem::path& file) {
  if (width == 0 || height == 0) Throw(file, "has no pixels");
  if (std::uint64_t{width} * height > kMostPixels) Throw(file, "has too many pixels");
}

void WritePng(SDL_Surface& surface, const std::filesystem::path& file) {
  if (IMG_SavePNG(&surface, file.c_str()) != 0)
    Throw(file, std::string("can't be written: ") + SDL_GetError());
}

}  // namespace Engine
