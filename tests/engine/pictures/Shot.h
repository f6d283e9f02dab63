#pragma once

#include <fmt/format.h>

#include <string>

#include "application/Application.h"
#include "pictures/Screen.h"
#include "pictures/Surface.h"
#include "support/ScratchFolder.h"

// A screenshot, to be looked at pixel by pixel.
class Shot {
 public:
  Shot() {
    const ScratchFolder folder;
    const auto file = folder.path / "shot.png";
    Engine::The<Engine::Screen>().Save(file);
    surface = Engine::ReadPng(file);
  }

  int Width() const { return surface->w; }
  int Height() const { return surface->h; }

  // "rrggbb" of a pixel, counted from the lower left.
  std::string At(int x, int y) const {
    const auto* row =
        static_cast<const std::uint8_t*>(surface->pixels) + (surface->h - 1 - y) * surface->pitch;
    const std::uint8_t* pixel = row + x * 4;
    return fmt::format("{:02x}{:02x}{:02x}", pixel[0], pixel[1], pixel[2]);
  }

 private:
  Engine::Surface surface;
};
