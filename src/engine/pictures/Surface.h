#pragma once

#include <SDL2/SDL_surface.h>

#include <cstdint>
#include <filesystem>
#include <memory>

#include "scene/Geometry.h"

namespace Engine {

struct SurfaceDeleter {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};

// Pixels in memory: rows from the top, bytes in the order red, green, blue, straight alpha. The functions
// below work on any thread, and their errors name the file.
using Surface = std::unique_ptr<SDL_Surface, SurfaceDeleter>;

Surface MakeSurface(int width, int height);  // transparent
Surface ReadPng(const std::filesystem::path& file);
// Looks only at the beginning of the file.
Vector2 ReadPngSize(const std::filesystem::path& file);
// These two read a PNG or a page of an atlas.
Surface ReadPicture(const std::filesystem::path& file);
Vector2 ReadPictureSize(const std::filesystem::path& file);
// Throws if such a picture would fill the memory: a file of a few kilobytes can claim gigabytes.
void CheckPictureSize(std::uint32_t width, std::uint32_t height, const std::filesystem::path& file);
void WritePng(SDL_Surface& surface, const std::filesystem::path& file);

}  // namespace Engine
